using Google.Protobuf;
using ItemMsg;
using Vantor.Net.Msg;

namespace Vantor.Protocol.Tests;

/// <summary>Tests the ids that the network messages have.</summary>
public class MsgBindingTests
{
    // Types that are named like messages, but that the client neither sends nor receives as messages.
    private static readonly string[] _withoutId =
    [
        "MSG_BATTLE_REPORT", "MSG_BS_REQUEST_BATTLE", "MSG_BS_RESP_BATTLE", "MSG_BS_RESP_BATTLE_DATA", "MSG_BS_RESP_CHANGE_TARGET",
        "MSG_BS_RESP_RESULT", "MSG_DBSERVER_BUILDINFO_DATA", "MSG_INNER_DB_RESOURCES_BUILD_INFO", "MSG_RANKSERVER_REQUEST_RANK_RANDOM_TARGET",
        "MSG_RANKSERVER_REQUEST_TARGET_DBID", "MSG_RANKSERVER_RESP_RANK_RANDOM_TARGET", "MSG_RANKSERVER_RESP_TARGET_DBID",
        "MSG_REQUEST_BS_NEW_TARGET", "MSG_RESP_BS_NEW_TARGET",
    ];

    [Fact]
    public void Every_message_has_its_own_id()
    {
        var messages = typeof(MsgBinding).Assembly.GetTypes()
            .Where(type => type.IsAssignableTo(typeof(IMessage)) && type.Name.StartsWith("MSG_") && !_withoutId.Contains(type.Name))
            .ToList();

        Assert.NotEmpty(messages);
        Assert.Distinct(messages.Select(MsgBinding.IdOf));
    }

    [Fact]
    public void Record_without_id_is_named_in_the_error() =>
        Assert.Contains("ITEM_INFO", Assert.Throws<ArgumentException>(() => MsgBinding.IdOf(typeof(ITEM_INFO))).Message);
}
