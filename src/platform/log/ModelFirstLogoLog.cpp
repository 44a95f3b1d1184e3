#include "platform/log/ModelFirstLogoLog.h"

#include "platform/PhoneInfoObject.h"
#include "platform/log/LogService.h"
#include "platform/log/ParseClassValue.h"

void ModelFirstLogoLog::init()
{
    printTime = LogFormat::LocalTime();
    versionNo = LogFormat::PackageVersion();
    netType = LogService::getPhoneInfo().netType;
}

std::string ModelFirstLogoLog::getLogValue()
{
    return LogFormat::Envelope(ParseClassValue::ParseLogTemplate(
        "printTime|logName||printTime|topicId|||||||platform|||versionNo|||||||||netType|model_first_logo||1|",
        ParseClassValue::ParseObjectValue(*this)));
}
