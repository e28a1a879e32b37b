#include "features/events/core/EventPeriod.h"

#include "engine/ui/Label.h"
#include "lobby/widgets/WidgetParts.h"
#include "user/convert/StringConvert.h"
#include "user/rules/ClockWait.h"

namespace Tarnwick {

engine::Task<> CountDownPeriod(EventPeriod period, PeriodPhrases phrases, engine::Ref<engine::Label> text,
                               engine::CancellationToken token)
{
    const auto showWith = [text](std::string_view phrase) {
        return [text, format = UI::Translated(phrase)](engine::TimeSpan left) {
            if (text)
                text->SetText(StringConvert::SafeStringFormat(format, StringConvert::BuildTimeText(left)));
        };
    };
    co_await CountDown(period.CloseTime, showWith(phrases.ClosesIn), token);
    co_await CountDown(period.EndTime, showWith(phrases.EndsIn), token);
}

}
