#pragma once

namespace Tarnwick {

// The crash-reporting service.
class ICrashReportProvider
{
public:
    virtual ~ICrashReportProvider() = default;

    virtual void ReportUncaughtExceptionsAsFatal(bool isFatal) = 0;
};

}
