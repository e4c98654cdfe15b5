/*
 * Divides one Storage into root dictionaries and carries them through loading, migrating and
 * saving. The constructor loads the file and opens the roots, Migrate brings their content up to
 * date, and Save lets the subscribers write into the roots before the storage goes to disk. A
 * cloud save is read and migrated apart from the running tree and replaces only the cloud part.
 */
#include "Storage/StorageController.h"

#include "Engine/Base/Error.h"
#include "Foundation/Diagnostics/PluginBreadcrumbs.h"
#include "Storage/Lifecycles.h"
#include "Storage/Migrations/GrantedMigrators.h"
#include "Storage/Migrations/Migrator.h"
#include "Storage/SaveFormat.h"

namespace vtl {
namespace {

constexpr std::string_view CloudStorageRootKey = "CloudStorageRoot";
constexpr std::string_view GameRootKey = "GameRoot";

Storage LoadStorage(const std::string& path) {
    const auto call = PluginBreadcrumbs::AddBreadcrumb(PluginBreadcrumbKeys::StorageLoad);
    return Storage(path);
}

} // namespace

// The storage is declared before the roots and therefore loaded before they are taken from it.
StorageController::StorageController()
    : _storage(LoadStorage(GetStoragePath())),
      _foreverRoot(_storage.GetDictionary("ForeverRoot")),
      _deviceRoot(_storage.GetDictionary("DeviceRoot")),
      _purchaseRoot(_storage.GetDictionary("PurchaseRoot")) {
    OpenCloudRoots();
}

std::string StorageController::GetStoragePath() {
    return Lifecycles::GetPath(StorageLifecycle::Forever);
}

// The game root lies inside the cloud root, so both have to be opened again whenever the cloud
// root is replaced.
void StorageController::OpenCloudRoots() {
    _cloudStorageRoot = _storage.GetDictionary(CloudStorageRootKey);
    _gameRoot = _cloudStorageRoot.GetStorageDict(GameRootKey);
}

void StorageController::Migrate() {
    const auto call = PluginBreadcrumbs::AddBreadcrumb(PluginBreadcrumbKeys::StorageMigrate);
    Migrator::CreateForeverMigrator(*_foreverRoot.GetInternalDictionary()).Migrate();
    Migrator::CreateDeviceMigrator(*_deviceRoot.GetInternalDictionary()).Migrate();
    Migrator::CreateGameMigrator(*_gameRoot.GetInternalDictionary()).Migrate();
    // Works on two roots at once, and on the game root only after its own migrator has run.
    MoveGrantedPayments(*_purchaseRoot.GetInternalDictionary(), *_gameRoot.GetInternalDictionary());
    MoveGrantedGifts(*_gameRoot.GetInternalDictionary());
}

void StorageController::Save(SaveContext context) {
    auto serializing = PluginBreadcrumbs::AddBreadcrumb(PluginBreadcrumbKeys::StorageSerialize);
    SerializeEvent.Raise(context);
    serializing.Complete();

    auto saving = PluginBreadcrumbs::AddBreadcrumb(PluginBreadcrumbKeys::StorageSave);
    const bool isOnDisk = _storage.Save();
    saving.Complete();
    SerializedEvent.Raise(context, isOnDisk);
}

StorageDictionary StorageController::ReadCloudStorage(std::string_view text) {
    StorageDictionary loaded;
    if (!text.empty()) {
        const auto node = StringToDict(text);
        loaded = node ? StorageDictionary(node) : throw engine::Error("The cloud save is empty.");
    }
    // For an empty text this creates the game dictionary in the empty tree, so a new game passes
    // through the same migration.
    engine::ValueNode& game = *loaded.GetStorageDict(GameRootKey).GetInternalDictionary();
    Migrator::CreateGameMigrator(game).Migrate();
    MoveGrantedGifts(game);
    return loaded;
}

// The forever, device and purchase roots are left alone. In LoadCloudStorage the text is read
// first, so an error there keeps the current game.
void StorageController::SetCloudStorageRoot(const StorageDictionary& root) {
    _storage.GetRoot().Set(CloudStorageRootKey, root);
    OpenCloudRoots();
}

std::string StorageController::StorageToString(const StorageDictionary& storage) {
    return DictToString(storage.GetInternalDictionary());
}

bool StorageController::StringToStorage(std::string_view text, StorageDictionary& storage) {
    // Cleared before parsing, so neither way of failing, an exception or a null node, leaves old
    // content behind.
    storage = StorageDictionary();
    try {
        const auto node = StringToDict(text);
        if (node) {
            storage = StorageDictionary(node);
        }
        return node != nullptr;
    } catch (const std::exception&) {
        return false;
    }
}

} // namespace vtl
