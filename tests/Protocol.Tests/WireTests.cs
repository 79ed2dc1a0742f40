using ActivityMsg;
using Google.Protobuf;
using HeroMsg;
using MapMsg;

namespace Vantor.Protocol.Tests;

/// <summary>Checks that messages are encoded as the servers send and expect them.</summary>
public class WireTests
{
    public static TheoryData<IMessage, string> Messages => new()
    {
        { new MSG_RESP_REMOVE_LIMIT_HERO { HeroId = 7, RetCode = 3 }, "08071003" },
        { new HERO_INFO { HeroId = 300, Equip = { [1] = new() { Slot = EquipSlot.EsHead, EquipId = 7 } } }, "08AC028201080801120408011007" },
        {
            // In ClientRetArg, the client combines two numbers of 16 bits.
            new MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE { TargetPoint = new() { X = 100, Y = 200 }, ClientRetArg = (801 << 16) | 4, MoveSeqId = 1 },
            "0A05086410C80110848084191801"
        },
    };

    [Theory, MemberData(nameof(Messages))]
    public void Messages_are_encoded_as_the_servers_expect(IMessage message, string bytes)
    {
        Assert.Equal(bytes, Convert.ToHexString(message.ToByteArray()));
        Assert.Equal(message, message.Descriptor.Parser.ParseFrom(Convert.FromHexString(bytes)));
    }

    [Fact]
    public void Map_field_keeps_the_order_in_which_its_keys_arrived()
    {
        // Encoded messages that follow each other are read as one message with all their entries.
        var sent = new (uint Key, uint Id)[] { (9, 1), (3, 2), (5, 3), (3, 4) }
            .SelectMany(entry => new MSG_NOTICE_ACCUMULATE_REWARDS { Fields = { [entry.Key] = new() { Id = entry.Id } } }.ToByteArray());

        var arrived = MSG_NOTICE_ACCUMULATE_REWARDS.Parser.ParseFrom(sent.ToArray());

        // The second value for the key 3 takes the place of the first one.
        Assert.Equal([1u, 4u, 3u], arrived.Fields.Values.Select(field => field.Id));
    }

    [Fact]
    public void Unknown_fields_are_preserved()
    {
        var bytes = Convert.FromHexString("08AC02" + "8801" + "2A"); // hero_id 300 and the unknown field 17

        var hero = HERO_INFO.Parser.ParseFrom(bytes);

        Assert.Equal(bytes, hero.Clone().ToByteArray());
        Assert.NotEqual(new HERO_INFO { HeroId = 300 }, hero);
    }
}
