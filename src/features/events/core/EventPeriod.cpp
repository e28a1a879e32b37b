/*
 * Runs one label through two countdowns in a row, first to the close time and then to the end
 * time, each with its own phrase.
 */
#include "features/events/core/EventPeriod.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"

namespace Tarnwick {

engine::Task<> CountDownPeriod(EventPeriod period, PeriodPhrases phrases, engine::Ref<engine::Label> text,
                               engine::CancellationToken token)
{
    // Phrases are held as views and not copied, so their text must outlive the countdown; the
    // constants in the header do. The label is checked at each call because it may be missing.
    const auto showWith = [text](std::string_view phrase) {
        return [text, phrase](engine::TimeSpan left) {
            if (!text)
                return;
            const std::string time = StringConvert::BuildRemainTimeText(left, phrase);
            text->SetText(time);
            text->Object().Parent()->SetActive(!time.empty()); // an end that is years away has none
        };
    };
    co_await CountDown(period.CloseTime, showWith(phrases.ClosesIn), token);
    co_await CountDown(period.EndTime, showWith(phrases.EndsIn), token);
}

}
