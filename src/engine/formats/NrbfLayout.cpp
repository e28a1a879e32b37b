/*
 * Translates described types into the codes of the binary format, so that reader and writer agree
 * on them. FormOf decides how one value is written and calls itself for the element of an optional
 * or a list. StoredMembersOf flattens a class and its bases into one list of names with offsets
 * into the object.
 */
#include "engine/formats/NrbfLayout.h"

#include "engine/Error.h"

#include <algorithm>

namespace engine::nrbf {

Form FormOf(const ValueType& type)
{
    switch (type.kind) {
    case EValueKind::Bool:
        return {EForm::Primitive, EPrimitive::Bool};
    case EValueKind::Int8:
        return {EForm::Primitive, EPrimitive::Int8};
    case EValueKind::Int16:
        return {EForm::Primitive, EPrimitive::Int16};
    case EValueKind::Int32:
        return {EForm::Primitive, EPrimitive::Int32};
    case EValueKind::Int64:
        return {EForm::Primitive, EPrimitive::Int64};
    case EValueKind::UInt8:
        return {EForm::Primitive, EPrimitive::UInt8};
    case EValueKind::UInt16:
        return {EForm::Primitive, EPrimitive::UInt16};
    case EValueKind::UInt32:
        return {EForm::Primitive, EPrimitive::UInt32};
    case EValueKind::Float:
        return {EForm::Primitive, EPrimitive::Float};
    case EValueKind::Double:
        return {EForm::Primitive, EPrimitive::Double};
    case EValueKind::Decimal:
        return {EForm::Primitive, EPrimitive::Decimal};
    case EValueKind::DateTime:
        return {EForm::Primitive, EPrimitive::DateTime};
    case EValueKind::TimeSpan:
        return {EForm::Primitive, EPrimitive::TimeSpan};
    case EValueKind::Text:
    case EValueKind::Asset:
        return {EForm::Text};
    case EValueKind::Bytes:
        return {EForm::PrimitiveArray, EPrimitive::UInt8};
    case EValueKind::Enumeration:
    case EValueKind::Record:
    case EValueKind::Owned:
    case EValueKind::Set:
    case EValueKind::Map:
        return {EForm::Class};
    // A raw primitive has no room for a null, so an optional Int32 is written as Object. An
    // optional text stays Text, since texts are records and can be null anyway.
    case EValueKind::Optional: {
        const Form form = FormOf(*type.element);
        return form.form == EForm::Primitive ? Form{EForm::Object} : form;
    }
    // The form follows the element's: Int32 gives a PrimitiveArray of Int32, text a TextArray, a
    // record Class. What is left, such as a list of lists, becomes an ObjectArray.
    case EValueKind::List: {
        const Form form = FormOf(*type.element);
        if (form.form == EForm::Primitive)
            return {EForm::PrimitiveArray, form.primitive};
        if (form.form == EForm::Text)
            return {EForm::TextArray};
        return {form.form == EForm::Class ? EForm::Class : EForm::ObjectArray};
    }
    default:
        throw Error("a member of this kind has no place in a binary record");
    }
}

EPrimitive PrimitiveOf(const EnumerationType& enumeration)
{
    switch (enumeration.Size()) {
    case 1:
        return enumeration.IsSigned() ? EPrimitive::Int8 : EPrimitive::UInt8;
    case 2:
        return enumeration.IsSigned() ? EPrimitive::Int16 : EPrimitive::UInt16;
    case 4:
        return enumeration.IsSigned() ? EPrimitive::Int32 : EPrimitive::UInt32;
    default:
        return enumeration.IsSigned() ? EPrimitive::Int64 : EPrimitive::UInt64;
    }
}

std::vector<StoredMember> StoredMembersOf(const RecordType& type)
{
    std::vector<StoredMember> stored;
    // A derived member hides an inherited one of the same name.
    const auto add = [&stored](StoredMember member) {
        if (std::ranges::find(stored, member.name, &StoredMember::name) == stored.end())
            stored.push_back(std::move(member));
    };
    // Members() holds inherited members first. With 5 members of which 2 are the type's own, the
    // first round takes 3 and 4, and the base's round ends at 3.
    std::size_t end = type.Members().size();
    for (const RecordType* owner = &type; owner != nullptr; owner = owner->Base()) {
        const std::size_t begin = end - owner->OwnMembers().size();
        for (const Member& member : std::span(type.Members()).subspan(begin, end - begin)) {
            // A record whose stored name ends in '_' is spread into its components: "a_" at offset
            // 16 with a component "x" at 4 becomes "a_x" at 20.
            if (member.type->kind == EValueKind::Record && member.storedName.ends_with('_')) {
                for (const Member& component : member.type->record().Members())
                    add({std::string(member.storedName) += component.storedName, component.type,
                         member.offset + component.offset, false});
            } else {
                add({std::string(member.storedName), member.type, member.offset, false});
            }
        }
        // Null members take up their name too, so they hide a base's member of that name.
        for (const Member& member : owner->OwnNullMembers())
            add({std::string(member.storedName), member.type, 0, true});
        end = begin;
    }
    return stored;
}

}
