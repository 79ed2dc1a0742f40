using Google.Protobuf;
using GuildWishMsg;
using Vantor.Net;
using Vantor.Sys.Guild;
using Vantor.Sys.Item;
using Vantor.UI.Compents;
using Vantor.UI.Guild.Wish;

namespace Vantor.Tests.Guild;

/// <summary>Tests the guild's wish board, on which members ask each other for items.</summary>
public sealed class WishTests : IDisposable
{
    private const int _secondsADay = 86_400;
    private const int _secondsUntilOthersGive = 121;
    private const int _goldMine = 2;

    private readonly TestGame _game = TestGame.Playing();

    private static GuildWishSys Wishes => GuildWishSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Members_help_each_other_with_wishes()
    {
        _game.JoinGuild();
        _game.Press("Btn_Menu_Guild");
        _game.Until(() => _game.IsShown("GO_WishRedPoint"), "a red dot for other members' wishes");
        _game.Press("Button_Wish");
        _game.Until(() => _game.IsShown("Button_Gift"));
        Assert.Equal(0u, Wishes.GetSelfWishData()!.HintFlag); // the red dot is gone
        _game.Pass(0.5); // buttons can't be pressed while the page is opening

        _game.Press("Button_OneKeyLike");
        CloseRewards();
        _game.Press("Button_OneKeyLike");
        _game.WaitForMessage("There is nothing left to like.");

        // A gift must be confirmed.
        var wish = Wishes.GetGuildWishList()!.Single();
        var item = GuildWishSys.GetFragment(wish.FragmentType, wish.HeroId, wish.BuildingId);
        var held = ItemSys.GetInstance().GetItemCount(item) + 20;
        _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), item, 20);
        _game.Until(() => ItemSys.GetInstance().GetItemCount(item) == held);
        _game.Press("Button_Gift");
        var question = _game.TextOf("GiftConfirmPanel(Clone)/Text_Count");
        _game.Press("Button_Confirm");
        CloseRewards();
        Assert.Equal($"You give {wish.CompletedNums} of your {held}.", question);
        Assert.Equal(held, ItemSys.GetInstance().GetItemCount(item) + (int)wish.CompletedNums);
        _game.Press("Button_Gift");
        _game.WaitForMessage("You have already given to this wish.");

        // The player's own wish stays on the board until the others have given to it.
        _game.Press("Button_PublishHelp");
        _game.Press("Button_Publish");
        _game.Until(() => _game.IsShown("GO_SelfItem") && _game.TextOf("Text_SelfWishCount") == "1/2");
        var ownWish = Wishes.GetGuildWishList()!.Single(other => other.Role.UserId == PlayerSys.GetInstance().GetUserId());
        // The player wishes for building cards. BuildingId is their item id.
        held = ItemSys.GetInstance().GetItemCount((int)ownWish.BuildingId);
        _game.Clock.Pass(_secondsUntilOthersGive);
        _game.Until(() => ownWish.CompletedNums > 0 && ItemSys.GetInstance().GetItemCount((int)ownWish.BuildingId) == held + (int)ownWish.CompletedNums);
        _game.Press("Button_HelpRecord");
        _game.Until(() => _game.IsShown("Text_Content") && _game.TextOf("Text_Content") == "Isolde gave you Gold mine.");
    }

    /// <summary>When a wish is fulfilled, the next one moves to its row, where the player may be clicking.</summary>
    [Fact]
    public void Gift_does_not_go_to_a_wish_that_has_just_moved_to_the_row()
    {
        const uint oldWish = 99;
        _game.JoinGuild();
        Wishes.OneDayShow.SetIsOnceADay(true); // gifts need no confirmation
        _game.Press("Btn_Menu_Guild");
        _game.Press("Button_Wish");
        _game.Until(() => _game.IsShown("Button_Gift"));
        var wish = Wishes.GetGuildWishList()!.Single();
        _game.Server!.Game.GiveItem(PlayerSys.OwnId, GuildWishSys.GetFragment(wish.FragmentType, wish.HeroId, wish.BuildingId), 20);
        Send(new MSG_NOTICE_ADD_WISH_RECORDS { AddSlots = new WISH_SLOTS(wish) { Id = oldWish, PublishTime = 1 } });
        _game.Until(() => _game.IsShown("Item1/Button_Gift"));
        _game.Pass(1);
        Send(new MSG_NOTICE_DEL_WISH_RECORDS { Id = { oldWish } });
        _game.Until(() => !_game.IsShown("Item1/Button_Gift"));
        _game.Press("Button_Gift");
        _game.Pass(1);
        var gifts = _game.Server.Game.Guilds.Of(PlayerSys.OwnId)!.Gifts;
        Assert.Empty(gifts);
        _game.Press("Button_Gift");
        _game.Until(() => gifts.Count == 1);
    }

    [Fact]
    public void Player_is_asked_before_a_new_wish_replaces_an_unanswered_one()
    {
        _game.JoinGuild();
        _game.Press("Btn_Menu_Guild");
        _game.Press("Button_Wish");
        _game.Until(() => _game.IsShown("Button_Gift"));
        _game.Pass(0.5); // buttons can't be pressed while the page is opening
        foreach (var late in (Type[])[typeof(MSG_RESP_GWISH_PUBLISH), typeof(MSG_NOTICE_ADD_WISH_RECORDS)])
        {
            NetManager.GetInstance().UnregisterReceiveDataCallback(late);
        }
        _game.Press("Button_PublishHelp");
        _game.Press("Button_Publish");
        _game.Pass(0.5);
        _game.Press("Button_PublishHelp");
        _game.Until(() => _game.IsShown("Btn_Ok"), "the question");
    }

    [Fact]
    public void Player_is_asked_before_a_new_wish_replaces_one_that_is_not_loaded_yet()
    {
        _game.JoinGuild();
        NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(MSG_RESP_GWISH_LIST_LOAD)); // as if this message were late
        Wishes.PublishGuildWish(_goldMine, FRAGMENT_TYPE.FtBuilding);
        _game.Until(static () => Wishes.GetSelfWishData()?.SelfPublishMap.Count == 1);
        _game.Press("Btn_Menu_Guild");
        _game.Press("Button_Wish");
        _game.Pass(0.5); // buttons can't be pressed while the page is opening
        _game.Press("Button_PublishHelp");
        _game.Until(() => _game.IsShown("Btn_Ok"), "the question");
    }

    [Fact]
    public void Wish_that_has_enough_likes_counts_further_ones()
    {
        _game.JoinGuild();
        _game.Press("Btn_Menu_Guild");
        _game.Press("Button_Wish");
        _game.Until(() => _game.IsShown("Button_Like"));
        _game.Pass(0.5); // buttons can't be pressed while the page is opening
        var guild = _game.Server!.Game.Guilds.Of(PlayerSys.GetInstance().GetUserId())!;
        var wish = guild.Wishes.Single();
        wish.CompletedLike = wish.NeedLike;

        _game.Press("Button_Like");
        CloseRewards();
        _game.Until(() => _game.TextOf("Text_Like") == $"{wish.NeedLike + 1}/{wish.NeedLike}");
        Assert.Empty(guild.Gifts); // the guild gives fragments when a wish reaches NeedLike, but not for further likes
    }

    [Fact]
    public void Wish_board_applies_the_changes_that_the_server_sends()
    {
        Wishes.RequestLoadGuildWishList();
        Send(new MSG_NOTICE_ADD_WISH_RECORDS { AddSlots = new WISH_SLOTS { Id = 1 } });
        _game.Pass(1);
        Assert.Null(Wishes.GetGuildWishList()); // without a guild there is no wish board

        _game.JoinGuild();
        Wishes.RequestLoadGuildWishList();
        _game.Until(() => Wishes.GetGuildWishList() != null);
        var board = Wishes.GetGuildWishList()!;
        board.Clear();
        // The server sends wish 12 twice, and changes wish 99, which isn't on the board.
        foreach (var id in (uint[])[11, 12, 12, 13])
        {
            Send(new MSG_NOTICE_ADD_WISH_RECORDS { AddSlots = new WISH_SLOTS { Id = id, NeedNums = 3 } });
        }
        Send(new MSG_NOTICE_UPDATE_WISH_RECORDS { Id = 13, CompletedNums = 2, CompletedLike = 1 });
        Send(new MSG_NOTICE_UPDATE_WISH_RECORDS { Id = 99, CompletedNums = 2 });
        Send(new MSG_NOTICE_DEL_WISH_RECORDS { Id = { 11, 99 } });
        _game.Until(() => board.Count == 2 && board[1].CompletedNums == 2);
        Assert.Equal([(12u, 0u), (13u, 1u)], board.Select(static wish => (wish.Id, wish.CompletedLike)));
    }

    [Fact]
    public void Wish_board_stays_where_the_player_has_scrolled_to()
    {
        _game.JoinGuild();
        _game.Press("Btn_Menu_Guild");
        _game.Press("Button_Wish");
        _game.Until(() => _game.IsShown("Button_Gift"));
        Send(new MSG_RESP_GWISH_LIST_LOAD { Slots = { Enumerable.Range(1, 40).Select(static id => new WISH_SLOTS { Id = (uint)id, NeedNums = 3, FragmentType = FRAGMENT_TYPE.FtHero, HeroId = 2001, Quality = 1, PublishTime = (ulong)id }) } });
        var list = Scene.FindAll<InfiniteScrollView2>().Single(static list => list.Owner.Name == "WishItemContent");
        _game.Until(() => Wishes.GetGuildWishList()!.Count == 40);
        _game.Pass(1);
        list.SetContentPosByItemId(20);
        Send(new MSG_NOTICE_UPDATE_WISH_RECORDS { Id = 3, CompletedLike = 1 });
        _game.Until(() => Wishes.GetGuildWishList()!.Any(static wish => wish.CompletedLike == 1));
        _game.Pass(1);
        Assert.Equal(20, list.GetCurItemId());
    }

    [Fact]
    public void Received_gifts_stay_where_the_player_has_scrolled_to()
    {
        _game.JoinGuild();
        var gifts = _game.Server!.Game.Guilds.Of(PlayerSys.OwnId)!.Gifts;
        gifts.AddRange(Enumerable.Range(1, 40).Select(static _ => new GIFT_RECORDS { PublishId = PlayerSys.OwnId, FragmentType = FRAGMENT_TYPE.FtHero, HeroId = 2001 }));
        UIMgr.instance.OpenPanel<GuildWishRecordPanel>();
        var list = Scene.FindAll<InfiniteScrollView2>().Single(static list => list.Owner.Name == "RecordContent");
        _game.Until(() => list._ItemCount == 40);
        _game.Pass(1);
        list.SetContentPosByItemId(20);
        gifts.Add(gifts[0]);
        Send(new MSG_NOTICE_UPDATE_WISH_RECORDS()); // a member has helped with a wish
        _game.Until(() => list._ItemCount == 41);
        Assert.Equal(20, list.GetCurItemId());
        _game.Press("Btn_Type2"); // the gifts that the player has given
        _game.Press("Btn_Type1");
        _game.Until(() => list._ItemCount == 41 && list.GetCurItemId() == 0);
    }

    [Fact]
    public void Wishes_are_reset_on_a_new_day()
    {
        _game.JoinGuild();
        _game.Until(() => Wishes.GetSelfWishData() is { ResetAt: > 0 });
        var midnight = Wishes.GetSelfWishData()!.ResetAt;
        _game.Clock.Pass(_secondsADay);
        _game.Until(() => Wishes.GetSelfWishData()!.ResetAt > midnight);
    }

    [Fact]
    public void Gift_confirmation_can_be_switched_off_for_a_day()
    {
        Assert.True(Wishes.OneDayShow.CheckCanShow());
        Wishes.OneDayShow.SetIsOnceADay(true);
        Assert.False(Wishes.OneDayShow.CheckCanShow());
        _game.Clock.Pass(3 * _secondsADay);
        _game.Until(Wishes.OneDayShow.CheckCanShow);
    }

    private void Send(IMessage message) => _game.Server!.Game.Send(message);

    private void CloseRewards()
    {
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("RewardTip(Clone)"));
    }
}
