#pragma once

#include "engine/Event.h"
#include "engine/Task.h"
#include "engine/scene/SceneObject.h"
#include "screens/core/UIBase.h"

#include <memory>
#include <utility>
#include <vector>

namespace Tarnwick::UI {

// What all views do alike: showing, hiding, and keeping a model of their own class or none. A view overrides the steps
// that it needs. Base is UIBase, or what several views share on top of it; the view's description names that as its
// base.
template <class Model, class Base = UIBase>
class UIView : public Base
{
public:
    void Open(std::shared_ptr<IUIModelBase> model) override
    {
        m_opening.Replace();
        const std::shared_ptr<Model> kept = std::dynamic_pointer_cast<Model>(std::move(model));
        const std::shared_ptr<Model> former = std::exchange(m_model, kept); // one of its actions may be running
        this->Object().SetActive(true);
        InitClear();
        if (m_model != nullptr)
            InitOpenState();
    }

    void Close() override
    {
        m_opening.Replace();
        if (m_model != nullptr)
            ReleaseModel();
        this->Object().SetActive(false);
        m_model = nullptr;
    }

protected:
    // Once, when the object is first active: gives the controls their handlers, with On.
    virtual void Bind() {}
    // At every opening, also without a model: the widgets get their closed look.
    virtual void InitClear() {}
    // After that, if there is a model: the widgets are filled from it.
    virtual void InitOpenState() {}
    // On closing, if there is a model: takes back what the opening has registered with it.
    virtual void ReleaseModel() {}

    // The handler is a function object or an operation of the view or its model. It is not called while there is no
    // model, and the model outlives the call even if that closes the view.
    template <class... Arguments, class Handler>
    void On(engine::Event<Arguments...>& event, Handler handler)
    {
        m_bindings.push_back(event.Subscribe([this, handler](Arguments... arguments) {
            if (const std::shared_ptr<Model> model = m_model)
                Call(handler, *model, arguments...);
        }));
    }

    // For the waits of this opening: closing cancels it, and so does opening anew.
    engine::CancellationToken OpeningToken() const { return m_opening.Token(); }

    void OnCreated() override { Bind(); }

    std::shared_ptr<Model> m_model;

private:
    template <class Handler, class... Arguments>
    void Call(const Handler& handler, Model&, Arguments&... arguments)
    {
        handler(arguments...);
    }
    template <class Operation, class Owner, class... Arguments>
    void Call(Operation Owner::* operation, Model& model, Arguments&... arguments)
    {
        if constexpr (std::is_base_of_v<Owner, Model>)
            (model.*operation)(arguments...);
        else
            (static_cast<Owner*>(this)->*operation)(arguments...);
    }

    engine::CancellationSource m_opening;
    std::vector<engine::Subscription> m_bindings;
};

}
