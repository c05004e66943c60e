#pragma once
#include "corvane/core/Fields.h"
#include "foundation/serialization/BaseJSONData.h"

namespace Orvel::ToolKit::App {

/// For build tools: the key with which the app is published. The passwords come from its file only.
struct ZomaAppAndroidKeyData : BaseJSONData<ZomaAppAndroidKeyData> {
    FIELDS(ZomaAppAndroidKeyData, appStore, keystoreName, keystorePass, keyaliasName, keyaliasPass, projectNumber)

    std::string appStore = "google";
    std::string keystoreName = "publisher.keystore", keystorePass;
    std::string keyaliasName = "publisher", keyaliasPass;
    std::string projectNumber;

    /// As for any record, but a failure is logged without its reason, which may quote a password.
    bool LoadFromString(const std::string& json) {
        try {
            if (!json.empty()) Corvane::FromJson(json, *this);
            return true;
        } catch (const std::exception&) {
            ToolKit::Detail::ReportDataFailure("ZomaAppAndroidKeyData", Corvane::Error("the key can't be read"));
            return false;
        }
    }
};

} // namespace Orvel::ToolKit::App
