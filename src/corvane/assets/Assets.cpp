/*
 * Loads each asset on demand under its source, type and address, and unloads it once no held entry
 * leads to it. Entry::Open registers an entry and then makes its object from a template, a
 * settings file or a loader; references met on the way come back through Find or FindTemplate,
 * which open further entries and note them in the referrer. Fetch has the files read on a worker
 * thread first, then makes the objects itself. The tables here have no lock, so ReadAhead gets its
 * own copy of the loaders.
 */
#include "corvane/assets/Assets.h"

#include "corvane/assets/Content.h"
#include "corvane/assets/ReadAhead.h"
#include "corvane/scene/SceneReader.h"
#include "corvane/scene/World.h"

#include <algorithm>
#include <list>

namespace Corvane {

static ReadAhead::Loaders loaders;
static std::map<const TypeInfo*, Assets::Lister> listers;

/// Counting the references between assets would keep circles for ever. So only holds from outside are counted, and when
/// a last one has gone, all that the others don't lead to is unloaded.
struct Assets::Entry : AssetOrigin {
    Key key;
    Ref<Object> asset;
    // Plain pointers that count as no hold. They stay valid because marking keeps all that a
    // needed entry leads to, and UnloadUnneeded clears the lists of the others before it erases
    // any entry.
    std::vector<Entry*> refersTo{};
    AssetHold forGood{};
    // True from the start, so that an entry opened while others are being unloaded isn't swept
    // away with them.
    bool isNeeded = true;
    // Only while it is being made:
    ReadAhead* files = nullptr;
    const SceneReader* templateReader = nullptr;

    struct KeyOrder {
        bool operator()(const Key& a, const Key& b) const {
            return std::tie(a.address, a.type, a.source) < std::tie(b.address, b.type, b.source);
        }
    };
    static inline auto& all = *new std::list<Entry>; // the oldest first; never torn down, since holds may be static
    static inline std::map<Key, Entry*, KeyOrder> named;

    explicit Entry(Key key) : key(std::move(key)) {}
    static Entry& Of(const AssetHold& hold) { return static_cast<Entry&>(*hold.Origin()); }
    static Entry* Loaded(const Key& key);
    static Entry& Open(const Key& key, ReadAhead* files = nullptr);
    static void UnloadUnneeded();

    Entry& Refer(const std::string& address, const TypeInfo* type);
    void MakeTemplate();
    void MakeFromFields();
    void MakeWithLoader();
    void Adopt(Asset& made);
    void MarkNeeded();
    void LoseName();
};

// An entry counts if its asset is alive or it is still being made; the latter is what ends
// circles. One whose asset was destroyed is passed over, and Open puts a new entry under its name.
Assets::Entry* Assets::Entry::Loaded(const Key& key) {
    auto known = named.find(key);
    return known != named.end() && (known->second->asset || known->second->files) ? known->second : nullptr;
}

// The entry gets its name before it is made, so a reference that leads back here finds it instead
// of loading without end. Nested loads share the same files through Refer.
Assets::Entry& Assets::Entry::Open(const Key& key, ReadAhead* files) {
    if (Entry* loaded = Loaded(key)) return *loaded;
    std::optional<ReadAhead> readNow;
    auto entry = all.emplace(all.end(), key);
    named[key] = &*entry;
    anyLostItsLast = true; // it may never get a holder
    entry->files = files ? files : &readNow.emplace(key.source, loaders);
    try {
        if (!key.type)
            entry->MakeTemplate();
        else if (entry->files->HasLoader(key.type))
            entry->MakeWithLoader();
        else
            entry->MakeFromFields();
    } catch (...) {
        // New entries go to the end of the list, so all from this one on were opened during this
        // load. Without their names they can't be found, and the next request starts afresh; the
        // entries themselves wait for a later pass to remove them.
        for (; entry != all.end(); ++entry) entry->LoseName(); // what was loaded meanwhile may refer to it
        throw;
    }
    entry->files = nullptr;
    return *entry;
}

Assets::Entry& Assets::Entry::Refer(const std::string& address, const TypeInfo* type) {
    Entry& other = Open({key.source, type, address}, files);
    if (std::ranges::find(refersTo, &other) == refersTo.end()) refersTo.push_back(&other);
    return other;
}

void Assets::Entry::MakeTemplate() {
    const Json& data = files->JsonOf(key.address);
    if (!data.is_object()) throw Error(key.address + " holds no object");
    try {
        SceneReader reader(world->Templates(), AssetHold(this));
        templateReader = &reader;
        SceneObject& root = *reader.Read(data).front();
        templateReader = nullptr;
        root.Visit(Search::InactiveToo, [](SceneObject& part) { part.hold = {}; }); // it mustn't hold itself
        // Set once the template is complete: until then FindTemplate refuses it, while Find makes
        // do with its first root.
        asset = &root;
        world->Rouse({&root}); // templates are in a scene that is never active
    } catch (const std::exception& error) {
        throw Error(key.address + ": " + error.what());
    }
}

void Assets::Entry::MakeFromFields() {
    const TypeInfo& type = *key.type;
    if (!type.make) throw Error(std::string(type.name) + " can't be read from a file");
    const Json& data = files->JsonOf(key.address);
    // Adopted before its fields are read, so that data which refers back to this asset gets the
    // object, though it is still unfinished.
    Adopt(static_cast<Asset&>(*type.make()));
    try {
        SceneReader reader(world->Templates(), AssetHold(this));
        ReadFields(type, type.fromObject(&*asset), data, reader);
    } catch (const std::exception& error) {
        throw Error(key.address + ": " + error.what());
    }
}

void Assets::Entry::MakeWithLoader() {
    AssetMaker make = files->TakeMaker(*key.type, key.address);
    Asset* made = nullptr;
    try {
        if (make) made = make();
    } catch (const std::exception& error) {
        throw Error(key.address + ": " + error.what());
    }
    if (!made) throw NoSuchContent("there is no " + std::string(key.type->name) + " \"" + key.address + "\"");
    Adopt(*made);
}

void Assets::Entry::Adopt(Asset& made) {
    made.type = key.type;
    made.origin = this;
    made.address = key.address;
    // "settings/Levels" gives "Levels". Without a slash rfind returns npos, and adding 1 wraps
    // round to 0, so the whole address becomes the name.
    made.name = key.address.substr(key.address.rfind('/') + 1);
    asset = &made;
}

// Stops at entries that are marked already, so circles end. All marks have to be cleared
// beforehand, since one left over would hide what lies behind it.
void Assets::Entry::MarkNeeded() {
    if (std::exchange(isNeeded, true)) return;
    for (Entry* other : refersTo) other->MarkNeeded();
}

void Assets::Entry::LoseName() {
    if (auto known = named.find(key); known != named.end() && known->second == this) named.erase(known);
}

/// The names go first, since the end of an asset may run code that asks for another.
void Assets::Entry::UnloadUnneeded() {
    for (Entry& entry : all)
        if (!entry.isNeeded) {
            entry.LoseName();
            // An entry that is still held outlives this pass, and its list would then point to
            // entries erased below.
            entry.refersTo.clear();
            entry.forGood = {};
        }
    for (Entry& entry : all)
        if (!entry.isNeeded && entry.asset) world->DestroyNow(*entry.asset);
    // Holds point to their entry, so one that still has holders stays, without a name, until a
    // later pass.
    all.remove_if([](const Entry& entry) { return !entry.isNeeded && entry.holders == 0; });
}

void Assets::UnloadUnheld() {
    // The flag is cleared before the pass, so that if it is set again while assets are being
    // destroyed, another pass follows next time.
    if (!std::exchange(AssetOrigin::anyLostItsLast, false)) return;
    for (Entry& entry : Entry::all) entry.isNeeded = false;
    for (Entry& entry : Entry::all)
        if (entry.holders > 0) entry.MarkNeeded();
    Entry::UnloadUnneeded();
}

void Assets::UnloadAll() {
    for (Entry& entry : Entry::all) entry.isNeeded = false;
    Entry::UnloadUnneeded();
}

Object& Assets::Keep(const std::string& address, const TypeInfo* type) {
    Entry& entry = Entry::Open({ContentSource(), type, address});
    if (!entry.asset) throw Error(address + " is asked for while it is being loaded");
    entry.forGood = AssetHold(&entry);
    return *entry.asset;
}

Task<AssetHold> Assets::Fetch(Key key) {
    if (!key.source) throw InvalidOperation("no source to load " + key.address + " from");
    if (Entry* loaded = Entry::Loaded(key)) {
        AssetHold hold(loaded);
        co_await NextFrame();
        // Opened again because DestroyAllFrom may have destroyed the asset during the wait, in
        // spite of the hold; then it is loaded anew.
        co_return AssetHold(&Entry::Open(key));
    }
    auto files = std::make_shared<ReadAhead>(key.source, loaders);
    for (const auto& [other, entry] : Entry::named)
        if (other.source == key.source) files->Skip(other.type, other.address);
    // The closure shares ownership of the files and copies the key, so the worker can finish even
    // if this coroutine is cancelled.
    Task<> reading = OnWorkerThread([files, key] { files->Read(key.type, key.address); });
    reading.State()->observed = true; // nobody is left to hear of a failure when the wait below is cancelled
    co_await WaitUntil([&] { return !reading.IsRunning(); }); // waits end in their order, workers in any
    co_await reading;
    co_return AssetHold(&Entry::Open(key, files.get()));
}

Object& Assets::AssetOf(const AssetHold& hold) { return *Entry::Of(hold).asset; }

void Assets::DestroyAllFrom(const AssetSource& source) {
    for (Entry& entry : Entry::all)
        if (entry.key.source.get() == &source) world->Destroy(entry.asset.Get());
}

const AssetSource& Assets::SourceOf(const AssetHold& origin) { return *Entry::Of(origin).key.source; }

// The entry isn't in named, so no address leads to it. It has no asset and serves as a starting
// point for marking: what is referred to through it stays while the hold does.
AssetHold Assets::NewOrigin() { return AssetHold(&Entry::all.emplace_back(Key{ContentSource(), nullptr, ""})); }

AssetHold Assets::HoldAll() {
    AssetHold hold = NewOrigin();
    for (const auto& [key, entry] : Entry::named) Entry::Of(hold).refersTo.push_back(entry);
    return hold;
}

Object& Assets::Find(const AssetHold& referrer, const std::string& address, const TypeInfo* wanted) {
    // Null and any class that is no asset ask for the template at this address, so they all share
    // one entry.
    Entry& entry = Entry::Of(referrer).Refer(address, wanted && wanted->Is(TypeOf<Asset>()) ? wanted : nullptr);
    if (entry.asset) return *entry.asset;
    if (entry.templateReader && entry.templateReader->FirstRoot()) return *entry.templateReader->FirstRoot();
    throw Error(address + " contains itself");
}

SceneObject& Assets::FindTemplate(const AssetHold& referrer, const std::string& address) {
    Entry& entry = Entry::Of(referrer).Refer(address, nullptr);
    if (!entry.asset) throw Error(address + " contains itself");
    return static_cast<SceneObject&>(*entry.asset);
}

bool Assets::Has(const std::string& address) { return ContentSource()->Has(address + ".json"); }

std::vector<std::string> Assets::Below(const std::string& folder, const TypeInfo* type) {
    // The added slash keeps "templates" from matching "templates2/Plate" among a lister's names;
    // an empty prefix matches all.
    const std::string prefix = folder.empty() || folder.ends_with('/') ? folder : folder + '/';
    std::vector<std::string> addresses;
    if (auto lister = listers.find(type); lister == listers.end()) {
        for (const std::string& name : Content::NamesIn(folder, {".json"})) addresses.push_back(prefix + name);
    } else {
        if (!lister->second) throw NotSupported("nothing lists the assets of " + std::string(type->name));
        for (const std::string& name : lister->second())
            if (name.starts_with(prefix)) addresses.push_back(name);
    }
    std::ranges::sort(addresses);
    return addresses;
}

std::vector<std::string> Assets::WithLabel(const std::string& label) {
    return ContentSource()->ReadJson("labels.json").value(label, std::vector<std::string>());
}

void Assets::SetLoader(const TypeInfo& type, AssetLoader loader, Lister lister) {
    loaders[&type] = loader;
    listers[&type] = lister;
}

void Assets::ThrowWrongAsset(const std::string& address, std::string_view wanted) {
    throw NoSuchContent("the asset \"" + address + "\" is no " + std::string(wanted));
}

} // namespace Corvane
