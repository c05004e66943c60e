#include "corvane/assets/Assets.h"

#include "corvane/assets/Content.h"
#include "corvane/scene/SceneReader.h"
#include "corvane/scene/World.h"

#include <nlohmann/json.hpp>

namespace Corvane {

std::map<std::pair<const TypeInfo*, std::string>, Assets::Entry> Assets::loaded;
std::map<const TypeInfo*, Assets::Loader> Assets::loaders;

void ThrowWrongAsset(const std::string& address, std::string_view wanted) {
    throw Error("the asset \"" + address + "\" is no " + std::string(wanted));
}

static bool IsAsset(const TypeInfo* type) { return type && type->Is(TypeOf<Asset>()); }

Assets::Entry& Assets::Open(const std::string& address, const TypeInfo* wanted) {
    const TypeInfo* type = IsAsset(wanted) ? wanted : nullptr;
    Entry& entry = loaded[{type, address}];
    bool isUsed = entry.stays || !entry.use.expired(); // otherwise it goes at the end of this frame
    if (entry.asset && isUsed) return entry;
    if (entry.loading) throw Error(address + " contains itself");
    struct Loading {
        bool& flag;
        ~Loading() { flag = false; }
    } loading{entry.loading = true};
    entry.asset = type ? &LoadAsset(address, *type) : &LoadTemplate(address);
    return entry;
}

Object& Assets::Find(const std::string& address, const TypeInfo* wanted) {
    Entry& entry = Open(address, wanted);
    entry.stays = true;
    return *entry.asset;
}

std::shared_ptr<void> Assets::Entry::Use() {
    if (auto present = use.lock()) return present;
    std::shared_ptr<void> first(&*asset, [this, held = asset](void*) {
        if (world && !stays) world->Destroy(held.Get());
    });
    use = first;
    return first;
}

bool Assets::Has(const std::string& address) { return Content::Has(address + ".json"); }

static Json ReadJson(const std::string& address) { return Content::ReadJson(address + ".json"); }

Object& Assets::LoadTemplate(const std::string& address) {
    Json data = ReadJson(address);
    if (!data.is_object()) throw Error(address + " holds no object");
    try {
        SceneObject& root = *SceneReader(world->Templates()).Read(data).front();
        world->Rouse({&root}); // templates are in a scene that is never active
        return root;
    } catch (const std::exception& error) {
        throw Error(address + ": " + error.what());
    }
}

Object& Assets::LoadAsset(const std::string& address, const TypeInfo& type) {
    std::unique_ptr<Object> made;
    if (auto loader = loaders.find(&type); loader != loaders.end()) {
        made.reset(loader->second(address));
        if (!made) throw Error("there is no " + std::string(type.name) + " \"" + address + "\"");
    } else {
        if (!type.make) throw Error(std::string(type.name) + " can't be read from a file");
        made.reset(type.make());
        Json data = ReadJson(address);
        try {
            SceneReader reader(world->Templates());
            ReadFields(type, type.fromObject(made.get()), data, reader);
        } catch (const std::exception& error) {
            throw Error(address + ": " + error.what());
        }
    }
    auto& asset = static_cast<Asset&>(*made);
    asset.type = &type;
    asset.address = address;
    asset.name = address.substr(address.rfind('/') + 1);
    return *made.release();
}

std::vector<std::string> Assets::WithLabel(const std::string& label) {
    return ReadJson("labels").value(label, std::vector<std::string>());
}

void Assets::UnloadAll() {
    for (auto& [key, entry] : loaded) {
        if (key.first && entry.asset) world->DestroyNow(*entry.asset); // templates go with their scene
        entry.asset = nullptr;
        entry.stays = false;
    }
}

} // namespace Corvane
