#pragma once

#include "Model/Core/Device/ProcessRecords.h"

#include <map>

namespace vtl {

// A run that crashes leaves a file in the folder "crashes" beside the save: its summary, its metadata, the signal and
// the stack. Other ends leave nothing. Only one may live at a time.
class DesktopProcessRecords : public IProcessRecords {
public:
    DesktopProcessRecords();
    ~DesktopProcessRecords() override;
    DesktopProcessRecords(const DesktopProcessRecords&) = delete;
    DesktopProcessRecords& operator=(const DesktopProcessRecords&) = delete;

    std::vector<ApplicationExitInfoData> GetExitRecords(int maxCount) override; // older ones are deleted
    void SetProcessStateSummary(const std::string& summary) override;
    void SetUserMetadata(const std::string& key, const std::string& value) override;

private:
    void PrepareLastWords() const;

    std::string _folder;
    std::string _summary;
    std::map<std::string, std::string> _metadata;
};

} // namespace vtl
