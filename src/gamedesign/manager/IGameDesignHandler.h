#pragma once

#include "engine/Record.h"
#include "gamedesign/manager/RowList.h"

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace CorvexSDK {

class IGameDesignHandler;

// Says which row classes are tables, and under which names their files are stored.
class IGDDMLoadInfoRegister
{
public:
    virtual ~IGDDMLoadInfoRegister() = default;
    virtual void Register(IGameDesignHandler& handler) = 0;
};

// A row class without its C++ type.
struct RowClass
{
    const engine::RecordType& record;
    bool hasTextKey;
    // Each class has its own, counted from 0 in the order of their first use, so that a handler finds what it keeps for
    // a class without a search.
    std::size_t index;

    static std::size_t NextIndex();
};

template <class T>
const RowClass& RowClassOf()
{
    static const RowClass rowClass{engine::RecordOf<T>(), std::is_same_v<typename T::Key, std::string_view>,
                                   RowClass::NextIndex()};
    return rowClass;
}

// The number or the text, as the row class says.
struct RowKey
{
    std::int32_t number = 0;
    std::string_view text;

    RowKey(std::int32_t key) : number(key) {}
    RowKey(std::string_view key) : text(key) {}
};

// The design tables: rows by key, groups of rows that share a key, and whole tables. A row class is registered either
// with single rows or with groups; look-ups of the other form find nothing. The files of a class are read at its first
// look-up. Rows live as long as the process.
//
// T is a row class, derived from GameDesignData or GameDesignData_String.
class IGameDesignHandler
{
public:
    // Flags: how the files of a row class are loaded.
    enum class EAttribute : std::int32_t
    {
        None = 0,
        Group = 1,        // rows that share a key stay together; else each key has one row
        String = 2,       // the key is a text; follows from the row class
        NotEncrypt = 4,   // without effect: row files are always plain
        NotDelayLoad = 8, // its files are never read
        WarnLoadAll = 16, // without effect
    };
    friend constexpr EAttribute operator|(EAttribute left, EAttribute right)
    {
        return static_cast<EAttribute>(static_cast<std::int32_t>(left) | static_cast<std::int32_t>(right));
    }

    virtual ~IGameDesignHandler() = default;

    // Answers the static look-ups of the row classes. Null until one is set; they find nothing then.
    static IGameDesignHandler*& Current();

    // Forgets all rows and registers the tables anew.
    virtual void Init(IGDDMLoadInfoRegister& loadInfoRegister) = 0;
    // Reads which files the folders of tables hold.
    virtual void LoadCsvList() = 0;

    // One file, several, or one folder, whose name ends with "/".
    template <class T>
    void Add(std::vector<std::string> fileNames, EAttribute attributes = EAttribute::None)
    {
        AddTable(RowClassOf<T>(), attributes, std::move(fileNames));
    }
    template <class T>
    void AddGroup(std::vector<std::string> fileNames)
    {
        Add<T>(std::move(fileNames), EAttribute::Group);
    }

    // With a file name, only that file is read if it has not been yet. The row may come from any file read so far.
    template <class T>
    const T* Find(typename T::Key id, std::string_view filename = {})
    {
        return static_cast<const T*>(FindRow(RowClassOf<T>(), id, filename));
    }
    template <class T>
    RowList<T> FindGroup(typename T::Key id, std::string_view filename = {})
    {
        return RowList<T>(FindRows(RowClassOf<T>(), id, filename));
    }

    template <class T>
    RowList<T> FindAll()
    {
        return RowList<T>(FindAllRows(RowClassOf<T>()));
    }
    template <class T>
    RowGroups<T> FindGroupAll()
    {
        return RowGroups<T>(FindAllGroups(RowClassOf<T>()));
    }

    template <class T, std::predicate<const T&> Predicate>
    const T* Find(Predicate matches)
    {
        for (const T* row : FindAll<T>()) {
            if (matches(*row))
                return row;
        }
        return nullptr;
    }
    // None when there is no such table.
    template <class T, std::predicate<const T&> Predicate>
    std::optional<std::vector<const T*>> FindAll(Predicate matches)
    {
        const RowList<T> all = FindAll<T>();
        if (!all)
            return std::nullopt;
        std::vector<const T*> rows;
        for (const T* row : all) {
            if (matches(*row))
                rows.push_back(row);
        }
        return rows;
    }

    template <class T>
        requires std::same_as<typename T::Key, std::int32_t>
    std::vector<std::int32_t> FindGroupIntIDAll()
    {
        return GroupKeys<T, std::int32_t>();
    }
    template <class T>
        requires std::same_as<typename T::Key, std::string_view>
    std::vector<std::string> FindGroupStringIDAll()
    {
        return GroupKeys<T, std::string>();
    }

private:
    template <class T, class Id>
    std::vector<Id> GroupKeys()
    {
        std::vector<Id> keys;
        for (const RowList<T> group : FindGroupAll<T>())
            keys.push_back(group.front()->ID);
        return keys;
    }

    virtual void AddTable(const RowClass& rowClass, EAttribute attributes, std::vector<std::string> fileNames) = 0;
    // Null for what is not there. An empty file name stands for all files.
    virtual const void* FindRow(const RowClass& rowClass, const RowKey& id, std::string_view filename) = 0;
    virtual const StoredRows* FindRows(const RowClass& rowClass, const RowKey& id, std::string_view filename) = 0;
    virtual const StoredRows* FindAllRows(const RowClass& rowClass) = 0;
    virtual const StoredGroups* FindAllGroups(const RowClass& rowClass) = 0;
};

}
