#pragma once

#include "engine/Clock.h"
#include "engine/render/Input.h"
#include "screens/core/lists/InsertionPace.h"
#include "screens/core/lists/SlotList.h"

namespace Tarnwick::UI {

// A SlotList or SlotGrid whose entries come one by one. One that is filled while it is hidden goes on when it is
// shown; hiding it ends the insertion without a report.
template <class List>
class InsertingList : public List
{
public:
    using Entry = typename List::Entry;

    // Starts anew, also during an insertion. No entries are complete at once.
    void UpdateModel(std::vector<Entry> entries)
    {
        Replace(std::move(entries));
        List::UpdateModel({});
        Begin();
    }

    // They join the running insertion or start one; after a skip they come at once.
    void AddModelAtLast(const std::vector<Entry>& entries)
    {
        m_all.insert(m_all.end(), entries.begin(), entries.end());
        m_wasShown.resize(m_all.size());
        if (!m_isInsert)
            Begin();
    }

    bool IsInsert() const { return m_isInsert; }
    // Until the next InitInsertion.
    bool IsSkip() const { return m_isSkip; }
    const InsertionPace& Pace() const { return pace; }

protected:
    // For every opening. The action hears the end of each insertion, with the pace's cancleDelay.
    void InitInsertion(std::function<void(float)> onComplete)
    {
        m_onCompleteInsert = std::move(onComplete);
        m_isInsert = m_isSkip = false;
    }

    void ShowAtOnce(std::vector<Entry> entries)
    {
        Replace(std::move(entries));
        List::UpdateModel(m_all);
        Complete();
    }

    // True once for each entry: for what its widget plays when it appears.
    bool TakeFirstShowing(std::int32_t index)
    {
        const auto place = static_cast<std::size_t>(index);
        const bool isFirst = !m_wasShown[place];
        m_wasShown[place] = true;
        return isFirst;
    }

    InsertionPace pace;

private:
    void OnDisabled() override { m_isInsert = false; }
    void OnUpdate() override
    {
        if (!m_isInsert)
            return;
        // In its first frame the tap that opened the screen is still there.
        if (!std::exchange(m_hasJustBegun, false) && pace.useSkip && engine::Input::AnyPointer().wasReleased)
            m_isSkip = true;
        m_secondsLeft -= engine::Time::Delta();
        if (m_secondsLeft <= 0)
            Step();
    }

    void Replace(std::vector<Entry> entries)
    {
        m_all = std::move(entries);
        m_wasShown.assign(m_all.size(), false);
    }

    void Begin()
    {
        m_isInsert = m_hasJustBegun = true;
        m_delay = std::ssize(m_all) > pace.slowToFastCount ? pace.fastDelay : pace.slowDelay;
        Step();
    }

    void Step()
    {
        const auto next = m_all.begin() + this->Count();
        if (next == m_all.end())
            return Complete();
        m_secondsLeft = m_delay;
        this->InsertEntries(this->Count(), {next, m_isSkip ? m_all.end() : next + 1});
        if (pace.followsLast)
            this->View().ScrollTo(this->Count() - 1);
        if (m_isSkip)
            Complete();
    }

    void Complete()
    {
        m_isInsert = false;
        this->Relay(m_onCompleteInsert)(pace.cancleDelay);
    }

    std::vector<Entry> m_all; // those still to come too
    std::vector<bool> m_wasShown;
    std::function<void(float)> m_onCompleteInsert;
    bool m_isInsert = false;
    bool m_isSkip = false;
    bool m_hasJustBegun = false;
    float m_delay = 0; // seconds, of this insertion
    double m_secondsLeft = 0;
};

}
