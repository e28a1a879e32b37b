/*
 * Declares the single call that registers the components of notices.
 */
#pragma once

namespace Tarnwick::UI {

void RegisterNoticeViews();

}
