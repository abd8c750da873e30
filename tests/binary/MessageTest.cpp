/*
 * Checks how messages become frames and are read back, with small templates written here and with
 * the app's full set of definitions. A frame is `!`, an id of four characters, a length of seven
 * digits and a body; a plain field in the body is a length of four characters, padded with spaces,
 * and then its text. `declared` builds a factory for one case, `framed` and `record` build input
 * by hand, and `read` decodes it. Exact frames come first, then round trips, special layouts and
 * damaged data, and last the loading and inheritance of definitions.
 */
#include "binary/Message.h"

#include <gtest/gtest.h>
#include <zlib.h>

#include <random>

#include "binary/IPMessageFactory.h"
#include "binary/MessageDefinitionStore.h"
#include "binary/Messages.h"
#include "binary/RowMessage.h"
#include "binary/SpecialLayouts.h"

namespace binary {

namespace {

using namespace std::string_literals;

// The document is destroyed on return, so the factory must have taken all it needs from it in its
// constructor.
MessageFactory declared(const std::string& templates) {
    pugi::xml_document document;
    document.load_string(("<messages>" + templates + "</messages>").c_str());
    return MessageFactory(document);
}

/// Decodes a frame as it is sent over the connection.
std::unique_ptr<Message> read(const std::string& frame, const MessageFactory& factory) {
    // `RowMessage` begins at the id, so the `!` is cut off. Data that can't be decoded gives no
    // value, whereas an unknown id gives a null pointer as the value.
    RowMessage row(frame.substr(1));
    return Message::Decode(row, factory).value();
}

std::string framed(const std::string& id, const std::string& body) {
    // A body of 6 bytes gives 0000006. The body must be shorter than 10,000,000 bytes, or the
    // number of zeros wraps around.
    const std::string length = std::to_string(body.size());
    return "!" + id + std::string(7 - length.size(), '0') + length + body;
}

TEST(BinaryMessage, EncodesItsFields) {
    const MessageFactory factory = declared(
        "<Text id='ABCD'><Word type='string'/></Text>"
        "<Empty id='EMPT'><Number type='number'/><Word type='string'/><Flag type='bool'/></Empty>"
        "<Section id='SECT' serialize='1'><A type='number'/><B type='number'/></Section>"
        "<Money id='MONY'><Chips type='chip'/></Money>"
        "<List id='LIST'><Cards><Card type='number'/></Cards></List>");
    const auto make = [&](const char* id) { return factory.CreateMessageFromId(id); };

    auto text = make("ABCD");
    text->SetAttribute("Word", "hi");
    EXPECT_EQ(text->Encode(), "!ABCD0000006   2hi");
    // Fields that were never set are still sent: the number and the bool as 0, the string with
    // length 0. That is 5 + 4 + 5 = 14 bytes.
    EXPECT_EQ(make("EMPT")->Encode(), "!EMPT0000014   10   0   10");

    auto section = make("SECT");
    section->SetAttribute("A", "5");
    // With `serialize`, the body holds the number of set fields and then the name and value of
    // each: 1, A, 5. B was not set and is left out.
    EXPECT_EQ(section->Encode(), "!SECT0000015   11   1A   15");

    auto money = make("MONY");
    money->SetAttribute("Chips", "P1500");
    EXPECT_EQ(money->Encode(), "!MONY0000009   5P1500");
    money->SetAttribute("Chips", "P");
    EXPECT_EQ(money->Encode(), "!MONY0000004   0") << "an amount without a number is not encoded";

    auto list = make("LIST");
    for (const char* card : {"7", "12"}) list->GetMessage("Cards")->AddMessage()->SetAttribute("Card", card);
    // The list begins with its number of elements, 2. The last part, `   212`, is the length 2 and
    // the text 12.
    EXPECT_EQ(list->Encode(), "!LIST0000016   12   17   212");

    // The length field has four digits. A longer message can't be encoded.
    text->SetAttribute("Word", std::string(10'000, 'x'));
    EXPECT_EQ(text->Encode(), "");
    text->SetAttribute("Word", "Grüße");
    EXPECT_EQ(read(text->Encode(), factory)->GetAttribute("Word")->text(), "Grüße");
}

/// Sets every field to a value of its type, and adds two elements to each list.
void fill(Message& message) {
    // The counter starts anew in each call, so both elements of a list get equal values. A number,
    // a chip, a bool and a string in this order become 11, P12, 1 and 13.
    int number = 10;
    const auto set = [&](Attribute& attribute) {
        if (auto* list = dynamic_cast<Message*>(&attribute)) {
            // This leaves only the lambda: a list without fields stays empty, and the loop goes on
            // with the next attribute.
            if (list->attributes.empty()) return;
            fill(*list->AddMessage());
            fill(*list->AddMessage());
        } else if (attribute.type == Attribute::VALUE_TYPE_CHIPS) {
            attribute.SetValue("P" + std::to_string(++number));
        } else {
            attribute.SetValue(attribute.type == Attribute::VALUE_TYPE_BOOL ? "1" : std::to_string(++number));
        }
    };
    for (const auto& attribute : message.attributes) set(*attribute);
}

TEST(BinaryMessage, DecodesWhatItHasEncoded) {
    const auto factory = MessageFactory::Create().value();
    EXPECT_EQ(factory->GetMessages().size(), 359);
    for (const auto& [name, definition] : factory->GetMessages()) {
        SCOPED_TRACE(name);
        const auto message = factory->CreateMessage(name);
        ASSERT_TRUE(message && message->message);
        // Only servers encode rows, records and nested messages.
        if (specialLayoutOf(definition->id) || definition->GetMessage("LVDMsg") ||
            definition->GetMessage("IPMultiMessages"))
            continue;
        fill(*message->message);
        const std::string frame = message->message->Encode();
        const auto copy = read(frame, *factory);
        ASSERT_TRUE(copy);
        // Comparing the second encoding with the first covers all fields at once. The format
        // itself is pinned down by the literal frames in EncodesItsFields.
        EXPECT_EQ(copy->Encode(), frame);
    }
}

TEST(BinaryMessage, IsAccessedThroughItsClass) {
    const auto factory = MessageFactory::Create().value();
    IPClaimSeatReq request;
    request.Seat = 4;
    request.IP = "10.0.0.1";
    request.ProxyClientID = 12;
    // `Build` chooses the class from the decoded message; the cast below gives null if it chooses
    // another one.
    const auto received = IPMessageFactory::Build(read(request.message->Encode(), *factory));
    const auto* claim = dynamic_cast<IPClaimSeatReq*>(received.get());
    ASSERT_TRUE(claim);
    EXPECT_EQ(claim->Seat(), 4);
    EXPECT_EQ(claim->IP(), "10.0.0.1");
    EXPECT_EQ(claim->ProxyClientID(), 12);

    IPClaimSeatAck answer;
    // A chip field that was never set yields nothing, which differs from an amount of 0.
    EXPECT_FALSE(answer.Default());
    answer.Default = ChipType(1500, "PLAY");
    answer.NeedLogin = true;
    EXPECT_EQ(answer.Default()->value(), 1500);
    EXPECT_TRUE(answer.NeedLogin());
}

std::string record(int16_t id, const std::string& fields) {
    // The size is written to a single byte, so the fields may take at most 255 bytes. The id
    // follows, high byte first. The `s` suffix matters: it makes the first operand a
    // `std::string`, to which zero bytes can be appended.
    std::string text = "~"s + '\0' + '\0' + '\0' + char(fields.size()) + char(id >> 8) + char(id);
    return text + fields;
}

TEST(BinaryMessage, DecodesTypedRecords) {
    const MessageFactory factory = declared(
        "<Update id='UPDT'><Proxy type='string'/><LVDMsg><Games id='7'>"
        "<Name type='string' index='1'/><Seats type='number' index='2'/><Open type='bool' index='3'/>"
        "</Games></LVDMsg></Update>");
    // Only id 7 is declared. Record 99 must be skipped and the text at the end must not count as a
    // record, which leaves two Games.
    const std::string records = record(99, "skipped") +
                                record(7, "\x03\x01\x06\x05Table\x02\x05\x40\x0E"s + "\0\0\0\0\0\0"s + "\x03\x81"s) +
                                record(7, "\x01\x03\x41"s) + "end";
    // `compressBound` reserves room for the worst case. `compress` then stores the real length in
    // `size`, and only that part goes into the frame.
    std::string packed(compressBound(records.size()), 0);
    uLongf size = packed.size();
    compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(records.data()),
             records.size());
    // `   0` is the empty Proxy field. R precedes plain records and Z the same records packed by
    // zlib, and both must give the same result.
    for (const std::string& body : {"   0R" + records, "   0Z" + packed.substr(0, size)}) {
        const auto message = read(framed("UPDT", body), factory);
        ASSERT_EQ(message->GetMessagesCount("Games"), 2);
        const Message* table = message->GetMessageByNameIndex("Games", 0);
        EXPECT_EQ(table->toString(), "Name: Table|Seats: 3|Open: true|");
        EXPECT_FALSE(table->deleted);
        EXPECT_TRUE(message->GetMessageByNameIndex("Games", 1)->deleted);
    }
}

TEST(BinaryMessage, DecodesImplicitRows) {
    const auto factory = MessageFactory::Create().value();
    // The texts are 0, 0, 1, 4, 11 and 0: `   211` is the length 2 followed by 11, which becomes
    // the CardValue.
    const auto cards = read(framed("DLCS", "   10   10   11   14   211   10"), *factory);
    ASSERT_EQ(cards->messages.size(), 1);
    const Message& card = *cards->GetMessageByIndex(0);
    EXPECT_EQ(card.name, "Action0");
    EXPECT_EQ(card.GetMessageByIndex(1)->name, "CardValue");
    EXPECT_EQ(card.GetMessageByIndex(1)->text(), "11");
    const auto request = read(framed("PACR", "   10   10   10   215"), *factory);
    EXPECT_EQ(request->GetAttribute("Timeout")->text(), "15") << "the fields after an empty list of rows";
}

TEST(BinaryMessage, DecodesNestedMessages) {
    const auto factory = MessageFactory::Create().value();
    // Each nested message is a whole frame after its own length, here 1 + 4 + 7 + 2 = 14. The
    // length allows the decoder to step over an unknown id and still read the seat.
    const std::string unknown = "  14!WHAT0000002hi", seat = "  27!STOP0000015   11   12   13";
    const auto message = read(framed("MULT", "   10   10   10   12" + unknown + seat), *factory);
    const auto& brought = message->GetMessage("IPMultiMessages")->attributes;
    ASSERT_EQ(brought.size(), 1);
    EXPECT_EQ(brought[0]->name, "IPSeatOpen");
}

TEST(BinaryMessage, DecodesNamedFields) {
    const auto factory = MessageFactory::Create().value();
    // After the number of rows, 2, a name stands before each value. `   31,2` is the length 3 and
    // the text 1,2.
    const auto strips =
        read(framed("SLRL", "   12   5Place   10   5Signs   31,2   5Place   11   5Signs   33,4"), *factory);
    ASSERT_EQ(strips->GetMessagesCount("Reels"), 2);
    EXPECT_EQ(strips->GetMessageByNameIndex("Reels", 1)->toString(), "Place: 1|Signs: 3,4|");
}

TEST(BinaryMessage, SurvivesDamagedData) {
    const auto factory = MessageFactory::Create().value();
    // The fixed seed makes a failure repeatable with the same standard library.
    std::mt19937 generator(1);
    // `limit` must be at least 1, because `limit - 1` would wrap around at 0.
    const auto below = [&](size_t limit) { return std::uniform_int_distribution<size_t>(0, limit - 1)(generator); };
    for (const auto& [name, definition] : factory->GetMessages()) {
        const auto message = factory->CreateMessage(name);
        fill(*message->message);
        const std::string frame = message->message->Encode().substr(1);
        for (int i = 0; i < 20; ++i) {
            // Keeps the whole header and cuts the body at a random place, or not at all if the
            // length reaches past the end. Up to three bytes are then overwritten, possibly in the
            // header. The result is ignored: decoding only has to finish without a crash or an
            // exception.
            std::string damaged = frame.substr(0, RowMessage::HEADER_SIZE + below(frame.size()));
            for (size_t hits = below(4); hits > 0; --hits)
                damaged[below(damaged.size())] = char("0199 -~Z\xFF"[below(9)]);
            RowMessage row(damaged);
            (void)Message::Decode(row, *factory);
        }
    }
    // Elements without fields occupy no bytes, whatever their announced number. The elements of a second list are added
    // to the first list.
    const MessageFactory empty = declared("<Trap id='TRAP'><List/><List><A type='string'/></List></Trap>");
    // The first 9 is the length of the number, so each list announces 999,999,999 elements.
    EXPECT_TRUE(read(framed("TRAP", "   9999999999   9999999999"), empty));
    RowMessage unknown("WHAT0000000");
    EXPECT_FALSE(Message::Decode(unknown, *factory).value());
    // The field announces 99 characters, but the body ends right after that length. The header and
    // the unread rest must still be available after the failure.
    RowMessage cut("CLSR0000004  99");
    EXPECT_FALSE(Message::Decode(cut, *factory));
    EXPECT_EQ(cut.headerString(), "!CLSR0000004");
    EXPECT_EQ(cut.toString(), "  99");
    EXPECT_EQ(RowMessage("CLSR1e9    ").getLeft(), 1) << "the length is read as 1, not as 1e9 bytes";
}

TEST(MessageDefinitions, AreUnpackedOnce) {
    const auto nothing = [] { return "nothing"s; };
    // This needs a process in which `Create` has not yet succeeded, because later calls succeed
    // even with useless arguments. A failed call must leave neither definitions nor an instance
    // behind.
    EXPECT_FALSE(MessageFactory::Create(MessageFactory::ownKey, nothing));
    EXPECT_FALSE(MessageFactory::Create(nothing));
    EXPECT_TRUE(MessageDefinitionStore::messages.empty());
    EXPECT_FALSE(IPMessageFactory::FactoryInstance);

    // A weak pointer, so that the test itself doesn't keep the first factory alive when the second
    // becomes the instance.
    const std::weak_ptr first = MessageFactory::Create().value();
    EXPECT_EQ(IPMessageFactory::FactoryInstance, first.lock());
    const auto second = MessageFactory::Create(nothing, nothing).value();
    ASSERT_TRUE(first.lock()) << "its messages still refer to it";
    EXPECT_EQ(second->GetMessages().size(), first.lock()->GetMessages().size());
    EXPECT_EQ(IPMessageFactory::FactoryInstance, second);
}

TEST(MessageDefinitions, SupportGroupsAndInheritance) {
    const MessageFactory factory = declared(
        "<Late id='LATE' base='Base'/><region><region><Base id='BASE'><A type='int' "
        "length='x' index='x'/></Base></region></region>"
        "<Next id='NEXT' base='Base' serialize='1'><B type='number' value=' 42x'/></Next>"
        "<Next id='NEXT' base='Base' serialize='1'><B type='number' value=' 43x'/></Next>");
    // Late, Base and Next: regions only group messages, and the second Next replaces the first, so
    // B is 43 and not 42.
    EXPECT_EQ(factory.GetMessages().size(), 3);
    // Late comes before its base, so it has nothing to inherit.
    EXPECT_EQ(factory.CreateMessageFromId("LATE")->attributes.size(), 0);
    const auto next = factory.CreateMessageFromId("NEXT");
    EXPECT_EQ(next->toString(), "A: null|B: 43|");
    next->SetAttribute("A", "12abc");
    EXPECT_EQ(next->GetAttribute("A")->text(), "12abc");
    EXPECT_EQ(next->GetAttribute("A")->index, -1) << "with index 0 it would read the first field of a record";
    EXPECT_EQ(next->attributesCount(), 1);
    EXPECT_EQ(next->seralizableAttributesCount, 1);
}

}  // namespace

}  // namespace binary
