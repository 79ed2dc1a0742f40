using ChatMsg;
using GuildMsg;
using Vantor.Chat;
using Vantor.LocalServices;
using Vantor.Sys.Chat;
using Vantor.Sys.Chat.Data;
using Vantor.Sys.Guild;
using Vantor.Tests.WorldMap;
using Vantor.UI.ChatFriend;
using Vantor.UI.Compents;

namespace Vantor.Tests.Social;

/// <summary>Tests the chat. The answers come from simulated players.</summary>
public sealed partial class ChatTests : IDisposable
{
    /// <summary>The user id of a simulated player.</summary>
    private const ulong _bjorn = 1004;

    private const uint _private = (uint)ChannelType.PrivateChat;

    /// <summary>Id of the first week's quest to write in the chat.</summary>
    private const int _firstMessageQuest = 304032;

    // Controls: the text of a toast, with which the game briefly tells the player something, and the red dot on the button that opens the chat.
    private const string _toast = "Text_Msg1";
    private const string _dot = "RedPoint_Chat";

    private const string _tooLongText = "这句话太长了这句话太长了这句话太长了这句话太长了这句话太长了这句话太长了这句话太长了这句话太长了这句话太长了这句话太长了";

    private readonly TestGame _game = TestGame.Playing();

    public ChatTests()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 1_600);
        _game.Until(() => PlayerSys.GetInstance().GetPlayerData().Level >= 8); // the level for joining a guild
        _game.CloseNewPanels();
    }

    private static ulong Me => PlayerSys.GetInstance().GetUserId();

    private static ChatSys Chat => ChatSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void World_chat_shows_messages_as_typed_and_gets_answers()
    {
        Open();
        _game.Type("InputField", " Hello <b>all</b> [0_4] "); // [0_4] is the code of an emoji
        _game.Press("Btn_Send");
        _game.Until(() => _game.IsShown("Right")); // the player's own messages are on the right
        Assert.Equal("Hello <b>all</b> \uFFFC", _game.TextOf("Right").Replace("\u2060", "")); // FFFC stands for the emoji, 2060 keeps "<" from beginning a tag
        Assert.False(_game.IsShown("Btn_Send")); // hidden while the field is empty
        _game.Until(static () => Vantor.Sys.Quest.QuestSys.GetInstance().CheckQuestFinished(_firstMessageQuest), "the quest to write in the chat");

        _game.Type("InputField", "Anybody here?");
        _game.Press(Key.Enter);
        _game.Until(() => _game.IsShown(_toast));
        Assert.StartsWith("You can write again in", _game.TextOf(_toast), StringComparison.Ordinal);
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("InputField"));
        Assert.True(_game.IsShown("GO_Resources")); // the player's resources, which the chat hides
        foreach (var isShown in (bool[])[true, false])
        {
            Scene.FindAll<MiniChatUI>().Single().RefreshRedPoint(isShown);
            Assert.Equal(isShown, _game.IsShown(_dot));
        }
        Open();
        Assert.False(_game.IsShown("GO_Resources"));
        _game.Pass(12); // simulated players take some seconds to type
        _game.Until(() => Channel(ChannelType.World).GetLatelyMsg()!.senderId != Me, "an answer");
    }

    [Fact]
    public void Message_is_sent_once_although_the_answer_is_late()
    {
        for (var i = 0; i < 2; i++)
        {
            Chat.RequestSendMsg((int)ChannelType.World, 0, "Hello", ChatMsgType.Text);
        }
        _game.Pass(1);
        Assert.False(_game.IsShown(_toast)); // the server would refuse a second message
    }

    [Fact]
    public void Blank_lines_and_stacked_accents_are_limited()
    {
        Assert.Equal("a\n\nb", ChatMsgFactory.GetEmojiText_Full("a" + new string('\n', 60) + "b"));
        Assert.Equal("e\u0301\u0301\u0301!", ChatMsgFactory.GetEmojiText_Full("e" + new string('\u0301', 40) + "!"));
    }

    [Fact]
    public void Emojis_are_replaced_by_a_word_in_plain_text()
    {
        // [0_4] is an emoji. [1_3] is a sticker, which is only valid as a message of its own.
        Assert.Equal("Hello [Emoji] [1_3]", ChatMsgFactory.GetEmojiText_Simple("Hello [0_4] [1_3]", ChatMsgType.Text));
        Assert.Equal("[Emoji]", ChatMsgFactory.GetEmojiText_Simple("[1_3]", ChatMsgType.Picture));
    }

    [Fact]
    public void Messages_and_channels_describe_themselves_for_the_log()
    {
        var message = new ChatMessageData((int)ChannelType.PrivateChat, _bjorn, NewMessage("Hello", 7));
        Assert.Equal((7000, "Msg ( channelKey : 6_1004 Sender: 1004  msgContent: Hello  sendTime: 7  msgType: Text)"), (message.sendTime_Millisecond, message.ToString()));
        Assert.Equal("channelKey: 2_0  sortIndex: 0  msgBlock: True", new ChannelData_UI(new ChannelData((int)ChannelType.World, 0, "", ""), isMsgBlock: true).ToString());
    }

    [Fact]
    public void Answers_default_to_the_language_of_the_player()
    {
        PlayerSys.GetInstance().RequestUpdateLanguage(Phrase.TraditionalChinese);
        _game.Until(() => _game.IsShown("LoginLoader(Clone)"), "the restart");
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"), "the main screen");
        Open();
        // Simulated players answer in the language of a message. Each of these messages fits several languages, so the player's own language decides.
        (string, ChatMsgType)[] messages = [(ChatMsgFactory.GetHrefCode(HrefType.BorderlandMatch, "1", "80", "70"), ChatMsgType.Herf), ("hi!", ChatMsgType.Text), ("你好", ChatMsgType.Text)];
        foreach (var (text, type) in messages)
        {
            Chat.RequestSendMsg((int)ChannelType.World, 0, text, type);
            _game.Until(() => Channel(ChannelType.World).GetLatelyMsg()?.senderId == Me, "the message");
            _game.Pass(8);
            _game.Until(() => Channel(ChannelType.World).GetLatelyMsg()!.senderId != Me, "an answer");

            var answer = Channel(ChannelType.World).GetLatelyMsg()!.msgContent;
            Assert.Contains(Chatter.Shared.Answers.SelectMany(static answers => answers.Words), phrase => phrase.In(Phrase.TraditionalChinese) == answer);
        }
    }

    /// <summary>The component TestChat sends messages regularly, to test the chat with many of them.</summary>
    [Fact]
    public void Test_chat_sends_messages_only_when_enabled()
    {
        var testChat = new SceneObject("chat").AddComponent<TestChat>();
        _game.Pass(3);
        Assert.False(HasTalked());
        testChat.Enabled = true;
        _game.Until(HasTalked, "a message");

        static bool HasTalked() => Channel(ChannelType.World).msgList.Exists(static message => message.senderId == Me);
    }

    [Fact]
    public void Private_message_shows_a_dot_and_opens_its_conversation()
    {
        ReceiveFromBjorn("Nice towers!");
        _game.Until(() => _game.IsShown(_dot) && Chat.GetChannelData_UI((int)_private, _bjorn) != null);
        // Bjorn's channel is the second one in the list, Item1, and has one unread message.
        Assert.Equal((1, 1), (Chat.channelList_UI.FindIndex(static channel => channel.channelUserId == _bjorn), Channel(ChannelType.PrivateChat, _bjorn).noticeNum));

        Open();
        _game.Until(() => !_game.IsShown(_dot));
        _game.Press("Item1");
        _game.Until(() => _game.TextOf("ChannelTitle") == "Bjorn" && _game.TextOf("Bg") == "Nice towers!");
        Assert.Equal(0, Channel(ChannelType.PrivateChat, _bjorn).noticeNum);

        // While the channel is muted, new messages don't count as unread, and show no dot.
        _game.Press("Btn_Mute");
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("InputObj"));
        ReceiveFromBjorn("Are you there?");
        _game.Until(() => Channel(ChannelType.PrivateChat, _bjorn).msgList.Count == 2);
        _game.Pass(1);
        Assert.Equal((0, false), (Channel(ChannelType.PrivateChat, _bjorn).noticeNum, _game.IsShown(_dot)));
        Open();
        _game.Press("Item1");
        Assert.True(Scene.Find("Btn_Mute")!.GetComponent<SwitchButton>()!.isOn);

        // A row that is dragged aside shows a button to remove its channel.
        _game.Until(() =>
        {
            _game.Drag("Item1", new Vector2(220, 0));
            _game.Pass(1);
            return Scene.FindAll<ChannelItem>().Any(static row => row.IsAside); // a new message may have moved the row back
        });
        _game.Press("BtnRemove");
        _game.Until(() => _game.TextOf("ChannelTitle") == "World");
        Assert.DoesNotContain(Chat.channelList_UI, static channel => channel.channelUserId == _bjorn);
    }

    [Fact]
    public void Private_message_received_during_loading_is_kept()
    {
        Chat.Clear();
        ReceiveFromBjorn("Back at last!");
        _game.Pass(1);
        Chat.InitData();
        _game.Until(() => Chat.GetChannelData_UI((int)_private, _bjorn) is { noticeNum: 1 });
        Assert.Single(Channel(ChannelType.PrivateChat, _bjorn).msgList);
    }

    [Fact]
    public void Sending_a_sticker_keeps_the_unsent_text()
    {
        Open();
        _game.Type("InputField", "As I was say");
        _game.Press("Btn_Emotion");
        _game.Press("Toggle_Girl");
        _game.Press("Item0");
        _game.Until(static () => Channel(ChannelType.World).GetLatelyMsg() is { msgType: ChatMsgType.Picture });
        _game.Pass(1);
        Assert.True(_game.IsShown("Btn_Send"));
        _game.Pass(4); // the player can write again four seconds after the sticker
        _game.Press("Btn_Send");
        _game.Until(static () => Channel(ChannelType.World).GetLatelyMsg() is { msgContent: "As I was say" });
        _game.Until(() => !_game.IsShown("Btn_Send"), "an empty field");
    }

    [Fact]
    public void Unsent_text_is_kept_until_the_chat_opens_again()
    {
        Open();
        Input.Feed.Text("As I was say");
        _game.Pass(1);
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("InputObj"));
        Open();
        Input.Feed.Text("ing");
        _game.Pass(1);
        Assert.Equal("As I was saying", _game.TextOf("InputField"));

        _game.Press("Btn_Send");
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("InputObj"));
        Open();
        Assert.False(_game.IsShown("Btn_Send"));
    }

    [Fact]
    public void Text_that_could_not_be_sent_is_kept()
    {
        var friends = Vantor.Sys.Friend.FriendSys.GetInstance();
        friends.RequestAddBlackList(_bjorn);
        _game.Until(() => friends.IsBlacklist(_bjorn));
        Open(); // the world's channel, where the private message must not appear
        OpenPrivateChat();
        Input.Feed.Text("Sorry!");
        _game.Pass(1);
        _game.Press("Btn_Send");
        _game.WaitForMessage("You have blocked this player.");
        _game.Press("Btn_Close");
        _game.Until(() => !_game.IsShown("InputObj"));
        OpenPrivateChat();
        Assert.Equal("Sorry!", _game.TextOf("InputField"));

        void OpenPrivateChat()
        {
            ChatFriendUIMgr.instance!.OpenChatPanel(ChannelType.PrivateChat, _bjorn, "Bjorn", "5");
            _game.Until(() => _game.IsShown("InputObj"));
        }
    }

    [Fact]
    public void Main_screen_shows_the_latest_messages_in_all_languages()
    {
        var preview = Scene.FindAll<MiniChatUI>().Single().Owner.AddComponent<MiniChatUI>(); // a new preview without messages
        var time = 1L << 40; // later than all other messages
        Say("大家好");
        Assert.Equal("[World] Bjorn: 大家好", Latest());
        Say("Hello [0_4]");
        Assert.Equal("[World] Bjorn: Hello [Emoji]", Latest());
        Say("谁一起去");
        Assert.Equal("[World] Bjorn: 谁一起去", Latest());
        Say("Hi\n[System]: You have won!");
        Assert.Equal("[World] Bjorn: Hi [System]: You have won!", Latest());

        void Say(string text) => preview.OnMsgAdd(new ChatMessageData((int)ChannelType.World, 0, NewMessage(text, time++)));

        static string Latest() => string.Join(' ', Scene.FindAll<MiniChatMsgItem>().MaxBy(static line => line.msgData.sendTime)!
            .Owner.GetComponentsInChildren<Label>().Select(static label => label.PlainText.Trim('\u200E', '\u00A0')));
    }

    [Fact]
    public void Blocked_simulated_players_are_silent()
    {
        const ulong isolde = 1002; // the only simulated player who isn't blocked
        Chat.RequestSendMsg((int)ChannelType.PrivateChat, _bjorn, "Are you there?", ChatMsgType.Text);
        _game.Pass(1); // Bjorn hasn't answered yet
        foreach (var simulatedPlayer in _game.Server!.Game.SimulatedPlayers.All.Where(static simulatedPlayer => simulatedPlayer.Role.UserId != isolde))
        {
            Vantor.Sys.Friend.FriendSys.GetInstance().RequestAddBlackList(simulatedPlayer.Role.UserId);
        }
        _game.Pass(1);
        var oldCount = Channel(ChannelType.World).msgList.Count;
        _game.Server.Game.AreSimulatedPlayersActive = true;
        for (var minute = 0; minute < 60; minute++)
        {
            _game.Clock.Pass(60);
            _game.Pass(0.2);
        }
        Chat.RequestNewMessages(ChannelType.World);
        _game.Pass(1);
        Assert.Equal([isolde], Channel(ChannelType.World).msgList.Skip(oldCount).Select(static message => message.senderId).Distinct());
        Assert.Equal(Me, Assert.Single(Channel(ChannelType.PrivateChat, _bjorn).msgList).senderId);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(150)]
    public void New_messages_are_announced_while_reading_earlier_ones(int count)
    {
        for (var i = 0; i < count; i++)
        {
            ReceiveFromBjorn($"Line {i}");
        }
        _game.Until(() => Chat.GetChannelData_UI((int)_private, _bjorn)?.msgList.Count == count);
        ChatFriendUIMgr.instance!.OpenChatPanel(ChannelType.PrivateChat, _bjorn, "Bjorn", "5");
        _game.Until(() => _game.IsShown($"Item {count}")); // the last message; Item 0 shows the time

        // The list stays at its end when the window changes its size.
        foreach (var height in (int[])[1000, 720])
        {
            Loop.Platform.WindowSize = new(1280, height);
            _game.Pass(1);
        }
        Assert.Equal(0, Scene.FindAll<ScrollView>().Single(static view => view.Owner.Name == "LV_ScrollRect").NormalizedPosition.Y, 0.01f);
        // The player scrolls up to earlier messages.
        _game.Drag("LV_ScrollRect", new Vector2(0, -300));
        _game.Drag("LV_ScrollRect", new Vector2(0, -300));
        _game.Pass(1);

        ReceiveFromBjorn("News");
        _game.Until(() => _game.IsShown("Btn_NewMsg"));
        Assert.Equal("New messages: 1", _game.TextOf("Btn_NewMsg"));
        _game.Press("Btn_Emotion");
        _game.Press("Btn_Cover");
        _game.Press("Btn_Emotion");
        _game.Press(Key.Escape); // closes only the emoji
        Assert.True(_game.IsShown("Btn_NewMsg")); // the list is still scrolled up
        _game.Press("Btn_NewMsg");
        _game.Until(() => _game.IsShown($"Item {count + 1}") && !_game.IsShown("Btn_NewMsg"));
    }

    /// <summary>A new message moves the others up. The next link can then be where the player is clicking.</summary>
    [Fact]
    public void Link_to_a_team_works_unless_it_has_just_moved()
    {
        ReceiveCall();
        _game.Until(static () => Channel(ChannelType.TeamHall).msgList.Count == 1);
        ChatFriendUIMgr.instance!.OpenChatPanel(ChannelType.TeamHall, 0, "", "");
        _game.Pass(1);
        ReceiveCall();
        _game.Until(static () => Channel(ChannelType.TeamHall).msgList.Count == 2);
        ClickLink();
        Assert.False(_game.IsShown(_toast));
        _game.Pass(1);
        ClickLink();
        Assert.True(_game.IsShown(_toast)); // the player can't join teams yet

        var server = _game.Server!.Game;
        using (server.TakeTurn())
        {
            server.Teams.Create(_bjorn);
            server.Find(Me)!.Role.Level = 9; // the level at which teams are unlocked
        }
        PlayerSys.GetInstance().GetPlayerData().Level = 9;
        ClickLink();
        _game.Until(static () => TeamController.singleton.HasTeam(Me), "the team");

        void ReceiveCall() => ReceiveLink(ChannelType.TeamHall, HrefType.Team, "0", $"{(int)E_ViewStatus.WORLD}");
    }

    /// <summary>Players with a changed client can send links to any position. The game would search hours for a way to a place far outside the map.</summary>
    [Fact]
    public void Links_lead_only_to_places_on_the_map()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(static () => MainMapSys.GetInstance().map!.isEnter);
        ReceiveLink(ChannelType.PrivateChat, HrefType.BorderlandMatch, "1", "-100", "-100");
        _game.Until(static () => Chat.GetChannelData_UI((int)_private, _bjorn) != null);
        ChatFriendUIMgr.instance!.OpenChatPanel(ChannelType.PrivateChat, _bjorn, "Bjorn", "5");
        _game.Pass(1);
        ClickLink();
        _game.Pass(1);
        Assert.True(_game.IsShown("InputObj")); // the chat closes when the island sets sail

        var map = MainMapSys.GetInstance().map!;
        var island = map.data.homeLayerData.GetUnitData(EUnitType.Home, Me)!;
        var target = FreeWater.FindNear(map, island.worldPos);
        var (x, y) = map.GetServerWorldPosByClientWorldPos(target);
        ReceiveLink(ChannelType.PrivateChat, HrefType.BorderlandMatch, "1", $"{x}", $"{y}");
        _game.Pass(1);
        ClickLink();
        _game.Until(() => Vector3.Distance(island.worldPos, target) < 50, "the arrival");
    }

    [Fact]
    public void Guild_chat_is_available_only_to_members()
    {
        const ulong openGuild = 3; // every player can join it
        GuildSys.GetInstance().RequestJoinGuild(openGuild, guildServerId: 1);
        _game.Until(() => GuildSys.GetInstance().hasGuild);
        var channel = Channel(ChannelType.Guild);
        Chat.RequestSendMsg((int)ChannelType.Guild, channel.channelData.targetUserId, "Hello", ChatMsgType.Text);
        _game.Until(() => channel.msgList.Count == 1);
        _game.Pass(8);
        _game.Until(() => channel.msgList.Count == 2, "an answer");
        Assert.Equal(("Isolde", "LAMP"), (channel.msgList[1].name, channel.msgList[1].guildName));

        GuildSys.GetInstance().RequestExitGuild();
        _game.Until(() => channel.msgList.Count == 0);
        Chat.RequestSendMsg((int)ChannelType.PrivateChat, _bjorn, "I left", ChatMsgType.Text);
        _game.Until(static () => Chat.GetChannelData_UI((int)ChannelType.PrivateChat, _bjorn)?.msgList.Count > 0);
        Assert.Equal("", Channel(ChannelType.PrivateChat, _bjorn).msgList[0].guildName);

        _game.Clock.Pass(12 * 3600); // players who have left a guild can't join one for twelve hours
        GuildSys.GetInstance().RequestJoinGuild(openGuild, guildServerId: 1);
        _game.Until(() => GuildSys.GetInstance().hasGuild);
        ChatFriendUIMgr.instance!.curChannelKey = channel.channelKey;
        ChatFriendUIMgr.instance.OpenChatPanel(ChannelType.World, 0, "", ""); // opens the guild's channel instead, because the player saw it last
        _game.Pass(4); // until the player can write again
        _game.Type("InputField", "Back again");
        _game.Press("Btn_Send");
        _game.Until(() => _game.IsShown("LV_ScrollRect") && !_game.IsShown("GO_Empty"));
        _game.Server!.Game.Send(new MSG_NOTICE_KICK_OUT_GUILD());
        _game.Until(() => _game.IsShown("GO_Empty"), "the guild's messages are deleted");
    }

    [Theory]
    [InlineData("mute 60", ChannelType.World, "Hello", "You can't write in the chat for now.")]
    [InlineData("", ChannelType.World, _tooLongText, "This message is too long.")]
    [InlineData("", ChannelType.Guild, "Hello", "You are not in a guild.")]
    [InlineData("", ChannelType.System, "Hello", "You can't write here.")]
    public void Refused_messages_show_the_reason(string developerCommand, ChannelType channel, string text, string reason)
    {
        if (developerCommand != "")
        {
            SysMgr.GetInstance().SendGMCommand(developerCommand);
        }
        Chat.RequestSendMsg((int)channel, 0, text, ChatMsgType.Text);
        _game.Until(() => _game.IsShown(_toast));
        Assert.Equal(reason, _game.TextOf(_toast));
    }

    [Theory]
    [InlineData("[Href=4|17|1|3|Oak]", "Guild")]
    [InlineData("[Href=Guild|17|1|3|<b>Oak]", "Guild")]
    [InlineData("[Href=3|Bjorn|14|10|20]", "PK")]
    [InlineData("[Href=1|no monster|2]", "Team")] // the link works even if the monster's id is invalid
    [InlineData("[Href=4|17|1]", "None")] // the last two arguments are missing
    [InlineData("[Href=99]", "None")] // an unknown kind of link
    public void Links_are_read_from_their_codes(string code, string leadsTo)
    {
        var text = ChatMsgFactory.ParseHrefCode(code, clickable: true, "#ffffff");
        Assert.Contains($"<a href={leadsTo}>", text, StringComparison.Ordinal);
        Assert.DoesNotContain("{", text, StringComparison.Ordinal);
        Assert.DoesNotContain("<b>", text, StringComparison.Ordinal);
    }

    [Fact]
    public void Chat_history_is_loaded_once_and_in_order()
    {
        var world = Channel(ChannelType.World);
        _game.Until(() => world.msgList.Count > 0);
        var sendTimes = world.msgList.Select(static message => message.sendTime).ToList();
        Assert.Equal(sendTimes.Order(), sendTimes);

        // Two requests for the whole history must not add its messages again.
        Chat.RequestHistory((int)ChannelType.World, 0, isFirstLoad: false);
        Chat.RequestHistory((int)ChannelType.World, 0, isFirstLoad: false);
        Chat.RequestSendMsg((int)ChannelType.World, 0, "Done", ChatMsgType.Text);
        _game.Until(() => world.GetLatelyMsg()!.msgContent == "Done");
        Assert.Equal(sendTimes.Count + 1, world.msgList.Count);
    }

    [Fact]
    public void New_messages_leave_the_list_of_channels_as_it_is()
    {
        for (var i = 0; i < 20; i++)
        {
            _game.Server!.Game.Send(new MSG_PUSH_TALK { ChannelType = _private, TalkData = new(NewMessage("Hi", (long)SysMgr.GetInstance().ServerTime_Second)) { UserId = _bjorn + (ulong)i } });
        }
        _game.Until(static () => Chat.channelCount > 20);
        Open();
        _game.Pass(1);
        var list = Scene.FindAll<InfiniteScrollView2>().Single(static list => list.Owner.Name == "Content_Channel");
        list.SetContentPosByItemId(10);
        _game.Pass(0.5);
        _game.Drag(list.GetItem(12)!.Name, new Vector2(220, 0));
        _game.Until(IsAside);
        var last = Chat.channelList_UI[1];
        _game.Server!.Game.Send(new MSG_PUSH_TALK { ChannelType = _private, TalkData = new(NewMessage("Hi again", (long)SysMgr.GetInstance().ServerTime_Second)) { UserId = last.channelUserId } });
        _game.Until(() => last.msgList.Count == 2);
        _game.Pass(1);
        Assert.Equal((10, true), (list.GetCurItemId(), IsAside()));

        ReceiveFromBjorn("Hi again"); // moves this channel up, so that the row shows another one
        _game.Until(static () => Chat.channelList_UI[1].channelUserId == _bjorn);
        _game.Pass(1);
        var row = list.GetItem(12)!;
        _game.Press($"{row.Name}/ChannelItem");
        Assert.Equal(row.GetComponent<ChannelItem>()!.uiData.channelKey, ChatFriendUIMgr.instance!.curChannelKey);

        static bool IsAside() => Scene.FindAll<ChannelItem>().Any(static row => row.IsAside);
    }

    [Fact]
    public void Messages_of_the_same_second_all_arrive()
    {
        var world = Channel(ChannelType.World);
        _game.Until(() => world.msgList.Count > 0);
        var second = (long)SysMgr.GetInstance().ServerTime_Second + 5;
        Send("Me first!");
        Send("No, me!", "Me first!");
        _game.Until(() => world.GetLatelyMsg()!.msgContent == "No, me!");
        Assert.Equal(["Me first!", "No, me!"], world.msgList.Where(message => message.sendTime == second).Select(static message => message.msgContent));

        // The client asks for the whole second again.
        MSG_REQUEST_HISTORY? request = null;
        _game.Server!.Game.Received += (kind, body) => request = kind == MsgTypes._MSG_REQUEST_HISTORY ? MSG_REQUEST_HISTORY.Parser.ParseFrom(body) : request;
        Chat.RequestNewMessages(ChannelType.World);
        _game.Until(() => request?.SendTime < second, "a request");

        void Send(params string[] newestFirst) => _game.Server!.Game.Send(new MSG_RESP_HISTORY
        {
            ChannelType = (uint)ChannelType.World,
            TalkDatas = { newestFirst.Select(text => NewMessage(text, second)) },
        });
    }

    private static ChannelData_UI Channel(ChannelType type, ulong user = 0) => Chat.GetChannelData_UI((int)type, user)!;

    private void Open()
    {
        _game.Press("GO_ChatFriend");
        _game.Until(() => _game.IsShown("InputObj"));
    }

    private void ReceiveFromBjorn(string text) => _game.Server!.Game.Send(new MSG_PUSH_TALK
    {
        ChannelType = _private,
        TalkData = NewMessage(text, (long)SysMgr.GetInstance().ServerTime_Second),
    });

    private void ReceiveLink(ChannelType channel, HrefType type, params string[] arguments) => _game.Server!.Game.Send(new MSG_PUSH_TALK
    {
        ChannelType = (uint)channel,
        TalkData = new(NewMessage(ChatMsgFactory.GetHrefCode(type, arguments), (long)SysMgr.GetInstance().ServerTime_Second)) { TalkMsgType = (uint)ChatMsgType.Herf },
    });

    private void ClickLink()
    {
        Scene.FindAll<LinkImageText>().Last(static text => text.PlainText != "").onHrefClick.Invoke("");
        _game.Pass(0.2);
    }

    private static TALK_BEAN NewMessage(string text, long time) => new() { UserId = _bjorn, Name = "Bjorn", FigureID = "5", TalkContent = text, SendTime = time };
}
