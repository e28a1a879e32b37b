#pragma once

#include "engine/Event.h"
#include "engine/assets/AssetField.h"
#include "engine/assets/TemplateAssets.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Scroller.h"
#include "engine/ui/lists/ListHolder.h"
#include "engine/ui/lists/ListLines.h"

#include <deque>
#include <functional>
#include <optional>
#include <vector>

namespace engine {

enum class EListChange : std::uint8_t
{
    Reset,
    Insert,
    Remove,
};

// The edge of the contents that keeps its distance to the viewport when their length changes.
enum class EListEdge : std::uint8_t
{
    Start,
    End,
};

// A place of an entry and the place of the viewport where it is to lie, both from 0 (start) to 1 (end).
struct ListAim
{
    float viewport = 0;
    float point = 0;
};

// A scrolling list or grid of any length that has objects only for what is seen and one line on each side. A line is a
// row, which shows one entry, or a group of cells, which show one each. Its object is the viewport. It knows the number
// of entries only: an adapter keeps them, and fills the holders when the events ask it to.
//
// Every call has its effect before it returns; one from inside an event, before the call that raised the event does. An
// inactive list raises only SizesAsked, Scrolled and Hidden, and fills its holders when it appears.
class ListView : public Scroller
{
public:
    // Needed only to ask for the viewport's length before the first entries come.
    void Initialize();
    bool IsInitialized() const { return static_cast<bool>(m_panel); }

    // The kind of list. These throw Error once it is initialised.
    void SetAxis(EAxis axis);
    void SetRows(std::shared_ptr<const Template> row);
    void SetGroups(std::shared_ptr<const Template> cell, std::int32_t cellsPerGroup,
                   std::shared_ptr<const Template> group = nullptr);
    EAxis Axis() const { return m_axis; }
    // 1 for rows.
    std::int32_t CellsPerGroup() const { return IsGrid() ? m_cellsPerGroup : 1; }

    const Padding& GetPadding() const { return m_padding; }
    void SetPadding(Padding padding);
    // Of rows and cells along the list; 0: the template's.
    void SetDefaultSize(float size);
    // Whether it comes to rest with a line in the middle of the viewport after the player moved it.
    void SetSnaps(bool snaps) { m_snaps = snaps; }

    // Replaces all entries; position and motion stay. Insert and Remove throw Error for a range outside the entries.
    void SetCount(std::int32_t count);
    void Insert(std::int32_t entry, std::int32_t count, EListEdge kept = EListEdge::Start);
    void Remove(std::int32_t entry, std::int32_t count, EListEdge kept = EListEdge::Start);
    void Redraw();
    // The line's start edge stays where it is.
    void Resize(std::int32_t line, float size);
    // Before the frame is drawn, the lines that have holders get the size that their contents need: a row by its
    // layout, a group by its header and cells.
    void MeasureAfterLayout() { m_isMeasureDue = true; }

    // As far as the ends allow. They end any motion, and do nothing for an entry or line that does not exist.
    void ScrollTo(std::int32_t entry, ListAim aim = {});
    void ScrollToGroup(std::int32_t line, ListAim aim = {});
    // In real time, which stands still while the list is hidden. False if nothing was started. `done` runs once, on
    // arrival or when the scroll is stopped, but not when another of these replaces it.
    bool SmoothScrollTo(std::int32_t entry, float seconds, ListAim aim = {}, std::function<void()> done = {},
                        bool replacesRunning = true);

    std::int32_t Count() const { return m_count; }
    // Of all lines with padding and spacing.
    double ContentLength() const { return m_lines.Length(); }
    float ViewportLength() const { return Along(GetRect().Size(), m_axis); }
    // The holders' parent, as large as the viewport.
    LayoutRect& Panel();
    // From the viewport's edge to that of the contents: 0, or negative by what is hidden there.
    double OffsetFromStart() const { return -m_offset; }
    double OffsetFromEnd() const { return m_offset - MostOffset(); }
    // Vertical: 1 at the top, 0 at the bottom. Horizontal: 0 at the left, 1 at the right.
    double Position() const;
    void SetPosition(double position);
    // Snapping and smooth scrolling count.
    float Speed() const override;

    // Rows and cells that show an entry, those of the line on each side of the viewport included. Null for none.
    ListHolder* HolderOf(std::int32_t entry) const;
    std::int32_t VisibleCount() const;
    ListHolder* Visible(std::int32_t index) const;
    // Of a group, the first cell.
    ListHolder* NearestToMiddle() const;

    // For a row or cell: once before it shows anything, for every entry that it is to show, and when it is switched off
    // for want of one. Its root is switched on before every fill.
    Event<ListHolder&>& Created() { return m_created; }
    Event<ListHolder&>& Filled() { return m_filled; }
    Event<ListHolder&>& Hidden() { return m_hidden; }
    // For a group, after those of its cells.
    Event<ListHolder&>& GroupFilled() { return m_groupFilled; }
    // With the first line that changed and the number of lines. New ones have the default size unless they are resized
    // now. In a grid every group from the first changed one on is new.
    Event<EListChange, std::int32_t, std::int32_t>& SizesAsked() { return m_sizesAsked; }
    // With the position, whenever the offset from the start has changed.
    Event<double>& Scrolled() { return m_scrolled; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

    bool CanMove(EAxis axis) const override { return axis == m_axis && MostOffset() > 0; }
    Vector2 MoveContents(Vector2 movement) override;
    void TurnWheel(Vector2 steps) override;
    bool BeginsTurn(Vector2 steps) override;
    void Stop() override;
    void OnReleased(Vector2 coasting) override;

private:
    ENGINE_DESCRIBES_PRIVATE(ListView);

    struct Target
    {
        std::int32_t line = 0;
        ListAim aim;
    };
    struct Glide
    {
        Target target;
        float seconds = 0;
        float elapsed = 0;
        float speed = 0; // on average
        std::function<void()> done;
    };

    // ListView.cpp: entries and their sizes.
    bool IsGrid() const { return m_cellsPerGroup > 0; }
    void RequireUninitialized() const;
    void ChangeEntries(EListChange change, std::int32_t entry, std::int32_t removed, std::int32_t inserted,
                       EListEdge kept);
    void MarkStale(std::int32_t firstEntry, std::int32_t endEntry);
    void TakeMeasures();
    float MeasureTemplate();
    void MeasureLines();
    void OnLaidOut();

    // ListView_Motion.cpp
    double MostOffset() const;
    double OffsetOf(Target target) const;
    // How far the offset grows by a movement of the contents.
    float Advance(Vector2 movement) const { return m_axis == EAxis::Vertical ? movement.y : -movement.x; }
    void MoveTo(double offset);
    void Jump(double offset, std::optional<Target> target);
    void StartGlide(Target target, float seconds, std::function<void()> done);
    void StepGlide();
    std::function<void()> EndMotion();
    void RunDone(const std::function<void()>& done) const;
    void Snap(std::int32_t line);

    // ListView_Holders.cpp
    bool CanShow() const { return !IsDestroyed() && IsActiveAndEnabled(); }
    void Refresh();
    void AssignHolders();
    ListHolder& TakeSpare();
    ListHolder& CreateLine();
    void SetUp(ListHolder& holder);
    void Place(ListHolder& line) const;
    void Fill(ListHolder& line);
    void FillEntry(ListHolder& holder, std::int32_t entry);
    void Hide(ListHolder& holder);
    void HideAll();

    EAxis m_axis = EAxis::Vertical;
    AssetField<Template> m_cell;      // or row
    AssetField<Template> m_group;     // none: a bare rectangle
    std::int32_t m_cellsPerGroup = 0; // 0: rows
    Padding m_padding;
    float m_spacing = 0;
    float m_cellSpacing = 0; // within a group
    float m_defaultSize = 0; // 0: the template's
    bool m_snaps = false;

    std::int32_t m_count = 0;
    ListLines m_lines;
    std::optional<float> m_templateSize; // with its scale; measured when first needed
    bool m_isTemplateSizeFinal = false;  // it was measured while layouts ran
    bool m_isMeasureDue = false;

    double m_offset = 0;     // from the start of the contents to that of the viewport
    double m_toldOffset = 0; // by Scrolled
    std::optional<Glide> m_glide;
    std::optional<double> m_swiped;   // when a touchpad last moved it, in real time
    std::optional<Target> m_jumpedTo; // since the last layout, which may still change the sizes that it relied on
    bool m_hasAppeared = true;        // since the last layout

    Ref<LayoutRect> m_panel;
    Vector2 m_viewport; // the size for which the holders were placed
    std::deque<ListHolder> m_holders;
    std::vector<ListHolder*> m_shown; // lines in their order, without gaps
    std::vector<ListHolder*> m_spares;
    bool m_isBusy = false; // events are being raised; holders follow afterwards
    bool m_isRefreshDue = false;
    Subscription m_laidOut;

    Event<ListHolder&> m_created;
    Event<ListHolder&> m_filled;
    Event<ListHolder&> m_hidden;
    Event<ListHolder&> m_groupFilled;
    Event<EListChange, std::int32_t, std::int32_t> m_sizesAsked;
    Event<double> m_scrolled;
};
ENGINE_RECORD(ListView);

}
