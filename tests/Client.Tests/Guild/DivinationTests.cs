using Vantor.Data.Language;
using Vantor.Sys.Guild;
using Vantor.UI.Guild.Quest;

namespace Vantor.Tests.Guild;

/// <summary>
/// Tests divination, in which a guild member draws a card with a reward each day. GO_Back is the back of a card that hasn't been turned over.
/// </summary>
public sealed class DivinationTests : IDisposable
{
    private const int _secondsADay = 86_400;

    private readonly TestGame _game = TestGame.Playing();

    private static GuildQuestSys Quests => GuildQuestSys.GetInstance();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Member_draws_one_divination_card_a_day()
    {
        _game.JoinGuild();
        _game.Pass(2); // until the guild's leader has paid for the boss, so that only the card changes the guild's funds below
        _game.Until(() => _game.IsShown("Image_Guild_Flag"), "a red dot for the card");
        _game.Press("Btn_Menu_Guild");
        _game.Until(() => _game.IsShown("Image_Tab1RedTip") && _game.IsShown("GO_DivinationRedPoint"));
        var funds = GuildSys.GetInstance().GuildData!.GuildMsgData!.Money;
        _game.Press("Button_Divination");
        _game.Until(() => _game.IsShown("GO_Back"));
        _game.Press("GO_Back");
        Assert.False(_game.IsShown("GO_Details")); // the details of the drawn card follow later
        _game.Until(() => !_game.IsShown("GO_Back"), "the other cards turned over");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"));

        var name = _game.TextOf("GO_Details/Text_Title");
        var card = SchemeMgr.singleton.GetGuildInfoMgr().GetDivinationInfoList()._List.Values.Single(card => Text(card.Desc1) == name);
        Assert.Equal((uint)card.Res[0].Num, PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_GuildContribution]);
        Assert.Equal(funds + card.GuildRes[0].Num, GuildSys.GetInstance().GuildData!.GuildMsgData!.Money);
        Assert.False(Quests.GetDivinationRefreshData()!.HasRewards);

        // On the same day the player sees the drawn card again. On the next day there is a new one.
        _game.Press(Key.Escape);
        _game.Press("Button_Close");
        _game.Until(() => _game.IsShown("Button_Divination") && !_game.IsShown("GO_DivinationRedPoint"));
        _game.Press("Button_Divination");
        _game.Until(() => _game.IsShown("GO_Details") && _game.TextOf("GO_Details/Text_Title") == name);
        Assert.False(_game.IsShown("RewardTip(Clone)"));
        _game.Clock.Pass(_secondsADay);
        _game.Until(() => Quests.GetDivinationRefreshData()!.HasRewards);

        // The guild shop, where players spend the merit (GuildContribution) from the cards, opens from here.
        _game.Press("Button_Close");
        _game.Press("Button_Shop");
        _game.Until(() => _game.IsShown("Daily1"));
        Assert.Equal($"{card.Res[0].Num}", _game.TextOf("MallPanel(Clone)/Btn_Res2"));
    }

    [Fact]
    public void Outdated_divination_cards_are_replaced()
    {
        _game.JoinGuild();
        UIMgr.instance.OpenPanel<GuildDivinationPanel>();
        _game.Until(() => _game.IsShown("GO_Back"));
        var cards = _game.Server!.Game.Find(PlayerSys.GetInstance().GetUserId())!.Divination.Cards;
        int[] newCards = [.. SchemeMgr.singleton.GetGuildInfoMgr().GetDivinationInfoList()._List.Keys.Except(cards)];
        cards.Clear();
        cards.Add(newCards);

        // The server refuses the card that the panel shows. The panel then loads the new cards.
        _game.Press("GO_Back");
        _game.Until(() => _game.IsShown("GO_Back") && Scene.FindAll<GuildDivinationPanel_CardItem>().All(card => newCards.Contains(card.CardId)), "other cards");
        _game.Pass(1);
        _game.Press("GO_Back");
        _game.Until(() => _game.IsShown("RewardTip(Clone)"), "the rewards of the card");
        _game.Press(Key.Escape);
        _game.Clock.Pass(_secondsADay);
        _game.Until(() => _game.IsShown("GO_Back"), "the next day's cards");
        Assert.Equal(5, Scene.FindAll<GuildDivinationPanel_CardItem>().Count);
    }

    private static string Text(int id) => GameStringMgr.GetInstance().GetGameString(id);
}
