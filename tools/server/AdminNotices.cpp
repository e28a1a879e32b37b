/*
 * Writes the notice board as JSON in one of seven languages. The texts stand in a constant table
 * with a row for each language, and AdminNotices picks the row by its code, joins each news with
 * the page of the same index and passes the list to engine::WriteJson. Nothing is kept between
 * calls, so the same code gives the same notices each time.
 */
#include "server/AdminNotices.h"

#include "engine/formats/Json.h"
#include "net/client/CAdminNoticeInfo.h"

#include <algorithm>
#include <array>
#include <vector>

namespace LocalServer {

using engine::DateTime;
using Tarnwick::Shared::CAdminNoticeInfo;

namespace {

// The outermost object of the answer. The two macros below describe it to the engine, so a new
// member has to be named in ENGINE_MEMBERS as well.
struct NoticeList
{
    std::vector<CAdminNoticeInfo> AdminNotices;
};
ENGINE_RECORD(NoticeList);

ENGINE_DESCRIBE(NoticeList, "NoticeList")
{
    ENGINE_MEMBERS(AdminNotices);
}

// Both views point at string literals, which live as long as the program, so the table can be
// constexpr and own nothing.
struct News
{
    std::string_view title;
    std::string_view text;
};

// Sizes the news of each language and the pages alike. When it grows, each language needs another
// entry: an array with too few initialisers still compiles and leaves the rest blank.
constexpr std::size_t NewsCount = 3;

struct Language
{
    std::string_view code;
    std::array<News, NewsCount> news;
};

// The first row is also the answer for codes that aren't listed, so English has to stay at the
// top. The order of the news must be the same in each row, since the ID and the page go by index.
constexpr Language languages[] = {
    {"en",
     {{{"Welcome to the road", "This board tells you what is new, and when the servers rest.<br><br>Have a look now "
                               "and then: a red dot says that there is something you have not read."},
       {"Your mail is kept for you",
        "Rewards that you leave behind come by mail: those of a pass that has ended, of a league round, or of an "
        "event.<br><br>Some mails expire. The time that is left stands beside them."},
       {"Tell us what you think", "What do you like, and what is in your way? We read all of it."}}}},
    {"ko",
     {{{"모험의 길에 오신 것을 환영합니다", "새로운 소식과 점검 일정을 이곳에서 알려 드립니다.<br><br>빨간 점이 보이면 "
                                            "아직 읽지 않은 소식이 있다는 뜻입니다."},
       {"남은 보상은 우편으로 보내 드립니다",
        "종료된 패스와 리그, 이벤트에서 받지 않은 보상은 우편으로 도착합니다.<br><br>보관 기간이 있는 우편은 남은 "
        "시간이 함께 표시됩니다."},
       {"의견을 들려주세요", "어떤 점이 좋았고 무엇이 불편했나요? 보내 주신 의견은 모두 읽고 있습니다."}}}},
    {"ja",
     {{{"冒険の道へようこそ", "新しいお知らせとメンテナンスの予定は、ここでお伝えします。<br><br>"
                              "赤い点が出ていたら、まだ読んでいないお知らせがあります。ときどきのぞいてみてください。"},
       {"受け取り忘れはメールでお届けします", "終了したパスやリーグのラウンド、イベントで受け取らなかった報酬は、メール"
                                              "で届きます。<br><br>期限のあるメールには、残り時間が表示されます。"},
       {"ご意見をお聞かせください",
        "楽しいところ、困ったところを教えてください。いただいたご意見は、すべて読んでいます。"}}}},
    {"es",
     {{{"¡Te damos la bienvenida al camino!",
        "Este tablón te cuenta las novedades y cuándo descansan los servidores.<br><br>Échale un vistazo de vez en "
        "cuando: un punto rojo indica que hay algo sin leer."},
       {"Tu correo te espera",
        "Las recompensas que dejas atrás llegan por correo: las de un pase que ha terminado, las de una ronda de la "
        "liga o las de un evento.<br><br>Algunos mensajes caducan. Al lado ves el tiempo que les queda."},
       {"Cuéntanos qué te parece", "¿Qué te gusta y qué te estorba? Lo leemos todo."}}}},
    {"hi",
     {{{"राह पर आपका स्वागत है", "यहाँ पता चलता है कि नया क्या है, और सर्वर कब आराम करते हैं।<br><br>कभी-कभी झाँक लिया करें: लाल "
                               "बिंदी बताती है कि कुछ पढ़ना बाकी है।"},
       {"आपके इनाम मेल में सुरक्षित हैं", "जो इनाम छूट जाते हैं, वे मेल से आते हैं: खत्म हुए पास के, लीग के राउंड के, या किसी इवेंट के।<br><br>कुछ "
                                  "मेल की मियाद होती है। बचा हुआ समय उनके पास लिखा रहता है।"},
       {"अपनी राय बताएँ", "क्या अच्छा लगता है, और क्या अटकता है? हम सब कुछ पढ़ते हैं।"}}}},
    {"zh-cn",
     {{{"欢迎踏上冒险之路", "新消息和维护安排都会在这里公布。<br><br>有空就来看看：红点表示还有没读过的消息。"},
       {"没领的奖励会寄到邮箱",
        "通行证、联赛轮次或活动结束后，没领取的奖励会通过邮件送达。<br><br>有些邮件会过期，旁边会显示剩余时间。"},
       {"说说你的想法", "喜欢什么？哪里不顺手？每一条意见我们都会看。"}}}},
    {"zh-tw",
     {{{"歡迎踏上旅途",
        "這裡會公布最新消息和伺服器維護時間。<br><br>有空就來看看吧。出現紅點，就表示還有沒看過的消息。"},
       {"信箱幫你保管獎勵",
        "通行證、聯賽或活動結束後，還沒領取的獎勵會寄到信箱。<br><br>有些信件有期限，剩餘時間會顯示在旁邊。"},
       {"說說你的想法", "喜歡哪些地方？哪裡覺得不順手？每一則意見我們都會看。"}}}},
};

// Goes by the index of the news and is the same for all languages: the third page belongs to the
// third news of whichever row is chosen.
constexpr std::array<std::string_view, NewsCount> pages{"", "", "https://example.com/feedback"};

}

std::string AdminNotices(std::string_view languageCode)
{
    // The codes are compared exactly: "zh-tw" finds its row, while "zh-TW" or "zh" finds none and
    // gets the first.
    const auto found = std::ranges::find(languages, languageCode, &Language::code);
    const Language& language = found != std::end(languages) ? *found : languages[0];
    NoticeList list;
    for (std::size_t i = 0; i < NewsCount; ++i) {
        // IDs count from 1 in the order of the table, so a news has the same ID in each language.
        // Putting a new one in front would shift the IDs of those behind it.
        list.AdminNotices.push_back({.ID = static_cast<std::int32_t>(i) + 1,
                                     .StartTime = DateTime(2024, 1, 1),
                                     .EndTime = DateTime(2034, 1, 1),
                                     .Title = std::string(language.news[i].title),
                                     .Text = std::string(language.news[i].text),
                                     .NoticeURL = std::string(pages[i]),
                                     .RegistrationTime = DateTime(2026, 1, 5)});
    }
    return engine::WriteJson(list);
}

}
