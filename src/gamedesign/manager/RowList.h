/*
 * Gives typed access to lists that are stored as untyped pointers. StoredList holds a pointer to
 * the store's vector and casts each entry when it is read. RowList turns the entries into row
 * pointers, and RowGroups turns each entry into a RowList, so groups and their rows are walked in
 * the same way. Nothing is copied or owned here, so the vector must outlive the view.
 */
#pragma once

#include <compare>
#include <cstddef>
#include <iterator>
#include <vector>

namespace CorvexSDK {

// A read-only view of a list that a row store keeps without its type. It shows the store's present state: a list taken
// before the tables are loaded anew is empty afterwards. False when there is no such table or group; it can be walked
// then, too, and holds nothing.
template <class Element, class Stored>
class StoredList
{
public:
    // Walks the stored entries and makes an Element at each access. Reading therefore returns a
    // value, not a reference, and there is no arrow operator. It points into the vector's memory,
    // so it becomes invalid when the vector grows or is emptied, unlike the list itself.
    class Iterator
    {
    public:
        using iterator_category = std::random_access_iterator_tag;
        using value_type = Element;
        using difference_type = std::ptrdiff_t;
        using reference = Element;
        using pointer = void;

        Iterator() = default;
        explicit Iterator(const Stored* stored) : m_stored(stored) {}

        Element operator*() const { return static_cast<Element>(*m_stored); }
        Element operator[](difference_type offset) const { return static_cast<Element>(m_stored[offset]); }
        Iterator& operator+=(difference_type offset) { return m_stored += offset, *this; }
        Iterator& operator-=(difference_type offset) { return m_stored -= offset, *this; }
        Iterator& operator++() { return *this += 1; }
        Iterator& operator--() { return *this -= 1; }
        // The raw pointer moves on while its old value is wrapped and returned.
        Iterator operator++(int) { return Iterator(m_stored++); }
        Iterator operator--(int) { return Iterator(m_stored--); }
        friend Iterator operator+(Iterator iterator, difference_type offset) { return iterator += offset; }
        friend Iterator operator+(difference_type offset, Iterator iterator) { return iterator += offset; }
        friend Iterator operator-(Iterator iterator, difference_type offset) { return iterator -= offset; }
        friend difference_type operator-(Iterator left, Iterator right) { return left.m_stored - right.m_stored; }
        // Compares the pointers, and brings == along with it. Order has a meaning only between
        // iterators of the same list.
        friend auto operator<=>(Iterator, Iterator) = default;

    private:
        const Stored* m_stored = nullptr;
    };

    StoredList() = default;
    explicit StoredList(const std::vector<Stored>* list) : m_list(list) {}

    // Tells a missing list from an empty one: a list that exists but holds nothing is true here,
    // and empty() is true as well.
    explicit operator bool() const { return m_list != nullptr; }
    std::size_t size() const { return m_list != nullptr ? m_list->size() : 0; }
    bool empty() const { return size() == 0; }
    // Checks neither the index nor the pointer, so the index must be below size(). The same holds
    // for front() and back(), which need a list that is not empty.
    Element operator[](std::size_t index) const { return static_cast<Element>((*m_list)[index]); }
    Element front() const { return (*this)[0]; }
    Element back() const { return (*this)[size() - 1]; }
    // A missing list gives a null iterator, and end() adds 0 to it, so a loop ends at once.
    Iterator begin() const { return Iterator(m_list != nullptr ? m_list->data() : nullptr); }
    Iterator end() const { return begin() += static_cast<std::ptrdiff_t>(size()); }

private:
    // Points to the vector and not to its data, so size and entries are read afresh on each call.
    const std::vector<Stored>* m_list = nullptr;
};

using StoredRows = std::vector<const void*>;
using StoredGroups = std::vector<const StoredRows*>;

// The cast from void cannot be checked; T must be the type with which the rows were stored.
template <class T>
using RowList = StoredList<const T*, const void*>;
template <class T>
using RowGroups = StoredList<RowList<T>, const StoredRows*>;

}
