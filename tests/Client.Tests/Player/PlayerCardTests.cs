using Vantor.Sys.Guild;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.Tests.Player;

/// <summary>Tests the player card, a panel that describes another player.</summary>
public sealed class PlayerCardTests : IDisposable
{
    /// <summary>User id of Rowan, a simulated player.</summary>
    private const ulong _rowan = 1001;

    private readonly TestGame _game = TestGame.Playing();

    private static GuildSys Guild => GuildSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Guild_leader_manages_members_from_their_player_card()
    {
        TestGame.Give(ResourceType.RT_AccountExp, 10_000);
        TestGame.Give(ResourceType.RT_Gem, 10_000);
        Guild.CreateGuild("Oak Hall", "OAKS", languageType: 2, warFlagIndex: 0, notice: "");
        _game.Until(() => Guild.hasGuild);
        _game.Restart(); // skips the panels that announce new levels
        _game.Until(() => Guild.hasGuild && _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));

        ShowCard(ModuleType.Common);
        Assert.False(_game.IsShown("Btn_Manage")); // only shown on cards that were opened from the list of members
        _game.Press("Btn_GuildInvite");
        _game.WaitForMessage("Invitation sent.");
        _game.Press("Btn_GuildInvite");
        _game.WaitForMessage("You have already invited this player. Please wait a little.");
        _game.Clock.Pass(10); // the invited player, who is simulated, accepts after some seconds
        _game.Until(() => FindRowan()?.Rank == (int)EM_GuildRankType.E_MEMBER);
        _game.Press("Btn_Close");

        ShowCard(ModuleType.Guild, FindRowan()!.Rank, (int)EM_GuildRankType.E_OFFICIAL);
        Assert.Equal((true, false), (_game.IsShown("Btn_Manage"), _game.IsShown("Btn_OutGuild"))); // officers can change ranks, but not remove members
        _game.Press("Btn_Close");
        foreach (var (rank, name) in new[] { (EM_GuildRankType.E_OFFICIAL, "Officer"), (EM_GuildRankType.E_ELITE, "Elite") })
        {
            ShowCard(ModuleType.Guild, FindRowan()!.Rank, (int)EM_GuildRankType.E_MASTER);
            Assert.False(_game.IsShown("Btn_GuildInvite"));
            _game.Press("Btn_Manage");
            _game.Until(() => _game.IsShown("Item2"));
            _game.Pass(0.5);
            Assert.Equal(name, _game.TextOf("Item2")); // after the leader and the deputy; Rowan's present rank isn't listed
            _game.Press("Item2");
            _game.Press("Button_Confirm");
            _game.Until(() => FindRowan()!.Rank == (int)rank);
        }

        ShowCard(ModuleType.Guild, FindRowan()!.Rank, (int)EM_GuildRankType.E_MASTER);
        _game.Press("Btn_OutGuild");
        _game.Press("Btn_Ok");
        _game.Until(() => FindRowan() == null);
    }

    [Fact]
    public void Escape_folds_the_additional_buttons_before_the_card_closes()
    {
        ShowCard(ModuleType.Common);
        _game.Pass(1);
        _game.Press("Btn_More");
        Assert.True(_game.IsShown("Btn_Block"));
        _game.Press(Key.Escape);
        _game.Pass(1);
        Assert.Equal((false, true), (_game.IsShown("Btn_Block"), _game.IsShown("Btn_More")));
        _game.Press(Key.Escape);
        _game.Until(() => !_game.IsShown("Btn_More"), "the end of the card");
    }

    /// <summary>Returns Rowan's entry in the list of the guild's members; null if Rowan isn't a member. Also requests a newer list for the next call.</summary>
    private static GuildMsg.MEMBER_LIST_ITEM? FindRowan()
    {
        Guild.RequestMemberList();
        return Guild.GetMember(_rowan);
    }

    /// <summary>Opens Rowan's card.</summary>
    /// <param name="type">The feature from which the card is opened.</param>
    /// <param name="otherRank">Rowan's rank in the guild.</param>
    /// <param name="selfRank">The player's rank in the guild.</param>
    private void ShowCard(ModuleType type, int otherRank = 0, int selfRank = 0)
    {
        _game.Until(() => !_game.IsShown("Btn_More"));
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(_rowan, type, otherRank, selfRank);
        _game.Until(() => _game.IsShown("Btn_More"));
    }
}
