using ChatMsg;
using Vantor.FileHelper;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.UI.ChatFriend;

namespace Vantor.Tests.Social;

/// <content>Tests that the chat can be saved in files. The game doesn't turn this on yet.</content>
public sealed partial class ChatTests
{
    /// <summary>Number of messages in the private chat with Bjorn.</summary>
    private static int PrivateCount => Chat.GetChannelData_UI((int)_private, _bjorn)?.msgList.Count ?? 0;

    private static IEnumerable<string> PrivateTexts => Channel(ChannelType.PrivateChat, _bjorn).msgList.Select(static message => message.msgContent);

    [Fact]
    public void Saved_private_messages_are_shown_after_a_restart()
    {
        SaveMessages("Remember me");
        ChatFriendUIMgr.instance!.OpenChatPanel(ChannelType.PrivateChat, _bjorn, "Bjorn", "5");
        _game.Until(() => _game.IsShown("Left")); // messages of other players are on the left
        Assert.Equal("Remember me", _game.TextOf("Bg")); // the speech bubble
    }

    [Fact]
    public void Saved_channels_keep_their_place_and_settings()
    {
        SaveMessages("First");
        ReceiveFromBjorn("Second");
        _game.Until(static () => PrivateCount == 2);
        Channel(ChannelType.PrivateChat, _bjorn).msgList[1].language = "en";
        Chat.ChangeMsgBlockState(Channel(ChannelType.PrivateChat, _bjorn), true);
        Chat.StickChannel_UI((int)_private, _bjorn); // puts the channel on top of the list

        RestartChat();
        _game.Until(static () => PrivateCount == 2);
        Assert.Equal((_bjorn, "Bjorn", true), (Chat.channelList_UI[0].channelUserId, Chat.channelList_UI[0].channelName, Chat.channelList_UI[0].isMsgBlock));
        Assert.Equal("en", Channel(ChannelType.PrivateChat, _bjorn).msgList[1].language);
    }

    [Fact]
    public void Damaged_chat_file_is_repaired()
    {
        SaveMessages("First", "Second");
        var file = Path.Combine(FileMgr.singleton.rootPath, "Chat", "6_1004"); // 6 stands for private chats, 1004 is Bjorn's id
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^3]); // damages the second message
        Assert.Single(new FileHelper_ChatMsg(Path.GetDirectoryName(file)!).ReadFile(file)!);
        _game.AcceptError(); // reading the damaged file has logged an error

        RestartChat();
        _game.Until(static () => PrivateCount == 1);
        ReceiveFromBjorn("Third");
        _game.Until(static () => PrivateCount == 2);
        RestartChat();
        _game.Until(static () => PrivateCount == 2);
        Assert.Equal(["First", "Third"], PrivateTexts);
    }

    [Fact]
    public void Removed_channel_does_not_get_its_messages_back()
    {
        SaveMessages("First");
        Chat.RemoveChannel((int)_private, _bjorn);
        ReceiveFromBjorn("Second"); // opens the channel again
        _game.Until(static () => PrivateCount == 1);
        RestartChat();
        _game.Until(static () => PrivateCount > 0);
        Assert.Equal(["Second"], PrivateTexts);
    }

    [Fact]
    public void Saved_messages_are_not_added_again_when_the_server_repeats_them()
    {
        SaveMessages("First");
        var time = Channel(ChannelType.PrivateChat, _bjorn).msgList[0].sendTime;
        _game.Server!.Game.Send(new MSG_PUSH_RELATION_OFFLINE_TALK { TalkDatas = { NewMessage("Second", time + 1), NewMessage("First", time) } });
        _game.Until(static () => Channel(ChannelType.PrivateChat, _bjorn).GetLatelyMsg()!.msgContent == "Second");
        Assert.Equal(["First", "Second"], PrivateTexts);
    }

    [Fact]
    public void Player_who_leaves_a_team_while_its_messages_load_does_not_get_them_back()
    {
        const int kickedOut = 3; // the kind of change in a team
        SaveMessages("First");
        _game.Server!.Game.Send(new MSG_PUSH_TALK { ChannelType = (uint)ChannelType.Team, TalkData = NewMessage("Anchors up!", (long)SysMgr.GetInstance().ServerTime_Second) });
        _game.Until(static () => Channel(ChannelType.Team).msgList.Count == 1);
        RestartChat();
        _game.Until(static () => Chat.GetChannelData_UI((int)_private, _bjorn) != null); // the channels are restored, but not their messages
        var self = new Vantor.Game.WorldMap.SimpleMemberInfo { userId = PlayerSys.GetInstance().GetUserId() };
        SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_WorldMap_TeamChangeEvent, kickedOut, self);
        _game.Until(static () => PrivateCount == 1); // now the messages are loaded
        Assert.Empty(Channel(ChannelType.Team).msgList);
    }

    /// <summary>Turns on saving and sends the player private messages from Bjorn. Then restarts the chat, which loads the messages from its files.</summary>
    private void SaveMessages(params string[] texts)
    {
        Chat.isSave = true;
        RestartChat();
        Array.ForEach(texts, ReceiveFromBjorn);
        _game.Until(() => PrivateCount == texts.Length);
        Chat.Save();
        RestartChat();
        _game.Until(() => PrivateCount == texts.Length);
    }

    /// <summary>Restarts the chat as if the player had logged in again. This saves all changes first.</summary>
    private static void RestartChat()
    {
        FileMgr.singleton.Dispose();
        Chat.Clear();
        Chat.InitData();
    }
}
