#include "server/AdminNotices.h"

#include "engine/formats/Json.h"
#include "net/client/CAdminNoticeInfo.h"

#include <vector>

namespace LocalServer {

using engine::DateTime;
using Tarnwick::Shared::CAdminNoticeInfo;

namespace {

struct NoticeList
{
    std::vector<CAdminNoticeInfo> AdminNotices;
};
ENGINE_RECORD(NoticeList);

ENGINE_DESCRIBE(NoticeList, "NoticeList")
{
    ENGINE_MEMBERS(AdminNotices);
}

struct Sample
{
    std::string_view title;
    std::string_view text;
    std::string_view koreanTitle;
    std::string_view koreanText;
    std::string_view page;
};

constexpr Sample samples[] = {
    {"Welcome to the road",
     "This board tells you what is new, and when the servers rest.<br><br>Have a look now and then: a red dot says "
     "that "
     "there is something you have not read.",
     "모험의 길에 오신 것을 환영합니다",
     "새로운 소식과 점검 일정을 이곳에서 알려 드립니다.<br><br>빨간 점이 보이면 아직 읽지 않은 소식이 있다는 "
     "뜻입니다."},
    {"Your mail is kept for you",
     "Rewards that you leave behind come by mail: those of a pass that has ended, of a league round, or of an event."
     "<br><br>Some mails expire. The time that is left stands beside them.",
     "남은 보상은 우편으로 보내 드립니다",
     "종료된 패스와 리그, 이벤트에서 받지 않은 보상은 우편으로 도착합니다.<br><br>보관 기간이 있는 우편은 남은 시간이 "
     "함께 표시됩니다."},
    {"Tell us what you think", "What do you like, and what is in your way? We read all of it.", "의견을 들려주세요",
     "어떤 점이 좋았고 무엇이 불편했나요? 보내 주신 의견은 모두 읽고 있습니다.", "https://example.com/feedback"}};

}

std::string AdminNotices(std::string_view languageCode)
{
    const bool isKorean = languageCode == "ko";
    NoticeList list;
    for (const Sample& sample : samples) {
        list.AdminNotices.push_back({.ID = static_cast<std::int32_t>(list.AdminNotices.size()) + 1,
                                     .StartTime = DateTime(2024, 1, 1),
                                     .EndTime = DateTime(2034, 1, 1),
                                     .Title = std::string(isKorean ? sample.koreanTitle : sample.title),
                                     .Text = std::string(isKorean ? sample.koreanText : sample.text),
                                     .NoticeURL = std::string(sample.page),
                                     .RegistrationTime = DateTime(2026, 1, 5)});
    }
    return engine::WriteJson(list);
}

}
