using Assets.Scripts.Sys.Guild;
using BuildingMsg;
using Google.Protobuf;
using GuildMsg;
using GuildTechMsg;
using Vantor.Net;
using Vantor.Sys.Building;
using Vantor.Sys.Guild;
using Vantor.UI.Guild;
using Vantor.UI.Guild.Tech;

namespace Vantor.Tests.Guild;

/// <summary>Tests the guild's technologies, which help all members for some time.</summary>
public sealed class GuildTechTests : IDisposable
{
    // Types of resources.
    private const int _gems = 2;
    private const int _merit = 7;

    /// <summary>Id of a technology that increases the yield of gold mines.</summary>
    private const int _deepMines = 689001;

    private const int _secondsADay = 86_400;

    /// <summary>More than the ten minutes that it takes to build a research institute, or to upgrade a technology to level 2.</summary>
    private const int _workSeconds = 601;

    private readonly TestGame _game = TestGame.Playing();

    public GuildTechTests() => _game.ReachHighestLevel();

    private static GuildTechSys Techs => GuildTechSys.GetInstance();

    private static SLOTS DeepMines => Techs.GetOperatorTechData(_deepMines)!;

    private static uint Gold => PlayerSys.GetInstance().GetPlayerResource().Gold;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Technology_is_unlocked_used_and_upgraded()
    {
        const int institute = 104; // a kind of building
        Give(_gems, 500);
        GuildSys.GetInstance().CreateGuild("Tidewater", "TIDE", languageType: 2, warFlagIndex: 0, notice: "");
        _game.Until(() => GuildSys.GetInstance().GuildData?.GuildMsgData != null);

        // Technologies require a research institute.
        UIMgr.instance.OpenPanel<GuildViewPanel>();
        _game.Press("Button_TestTech");
        _game.Until(() => _game.IsShown("Item3"));
        _game.Press("Item0");
        _game.Until(() => _game.IsShown("GO_Lock/Text_Tip") && _game.TextOf("Text_Tip") == "Needs the research institute at Lv.1");
        Assert.Equal("Locked  Lv.1", _game.TextOf("TechOperatePanel(Clone)/Text_CurLv"));
        _game.Press("Button_Close");
        Send(new MSG_REQUEST_START_EDIT());
        _game.Until(() => GuildBuildingSys.GetInstance().EditLock);
        _game.Pass(0.1); // without a pause here, the game would open the territory
        Send(new MSG_REQUEST_CREATE_GUILD_BUILD { BuildId = institute, X = 35, Y = 25 });
        GuildBuildingSys.GetInstance().RequestGetLayout();
        _game.Until(() => GuildBuildingSys.GetInstance().GetBuildingCount(institute) == 1);
        Send(new MSG_REQUEST_START_EDIT { Cancel = true });
        _game.Pass(0.1);
        _game.Clock.Pass(_workSeconds);
        _game.Until(static () => GuildBuildingSys.GetInstance().GetInstituteLevel() == 1, "the finished institute, although the territory isn't open");
        _game.Press("Item0");
        _game.Until(() => DeepMines.Status == SLOTS_STATUS.RtAvailable);
        AssertHarvest(bonus: 0);

        // When another technology changes, the open panel switches to it. A click at this moment was meant for the first one, so it must not pay.
        _game.Press("Item0");
        _game.Server!.Game.Send(new MSG_NOTICE_SLOTS_UPGRADE { Slots = new SLOTS { Id = _deepMines + 1, Status = SLOTS_STATUS.RtAvailable, SkillLv = 1 } });
        _game.Until(() => _game.TextOf("TechOperatePanel(Clone)/Text_Title") == "Clear wells");
        var isPaid = false;
        _game.Server.Game.Received += (request, _) => isPaid |= request == MsgTypes._MSG_REQUEST_TECH_OPERATOR;
        _game.Press("Button_Used");
        _game.Pass(0.5);
        Assert.False(isPaid);
        _game.Press("TechOperatePanel(Clone)/Button_Close");

        // Using a technology costs merit. The members then collect more gold, and the main screen shows an icon.
        _game.Press("Item0");
        _game.Press("Button_Used");
        _game.WaitForMessage("You don't have enough guild merit.");
        Give(_merit, 50);
        _game.Press("Button_Used");
        _game.Until(() => DeepMines.Status == SLOTS_STATUS.RtEffect && !_game.IsShown("TechOperatePanel(Clone)"));
        Assert.Equal(30u, PlayerSys.GetInstance().GetPlayerResource().GuildContribution); // of 50 merit, the use has cost 20
        AssertHarvest(bonus: 10);

        // The additional gold also needs room in the storages. There is room for 11 gold: 10 from the mine, and 1 from the bonus.
        Give((int)ResourceType.RT_Gold, (int)(ResourceBuildingSys.GetInstance().GetResourceStoreInfo(ResourceType.RT_Gold).MaxValue - Gold - 11));
        _game.Pass(1);
        AssertHarvest(bonus: 10);

        // The guild's funds pay for the next level, while the current one stays in use. The new level then also applies to the current effect.
        _game.Press("Item0");
        _game.Press("Button_Upgrade");
        _game.Until(() => _game.IsShown("TechOperatePanel(Clone)") && DeepMines.Status == SLOTS_STATUS.RtUpgrade);
        _game.Clock.Pass(_workSeconds);
        _game.Until(() => DeepMines is { Status: SLOTS_STATUS.RtEffect, SkillLv: 2 });
        _game.Until(static () => Techs.GetSkillEffectData()!.Effect.Single().Params is [_, 15], "the bonus of level 2");
        _game.Restart();
        _game.Until(() => _game.IsShown("TechEffectIcon(Clone)"));
        Techs.RequestTech();
        _game.Until(() => Techs.GetGuildTechData() != null);
        _game.Clock.Pass(_secondsADay);
        _game.Until(() => DeepMines.Status == SLOTS_STATUS.RtAvailable && !_game.IsShown("TechEffectIcon(Clone)"));
    }

    [Fact]
    public void Technology_can_be_unlocked_when_another_member_has_built_the_institute()
    {
        const int institute = 104; // a kind of building
        _game.CreateOwnGuild();
        _game.ClosePanels();
        OpenTechnologies();
        _game.Until(() => _game.TextOf("Item2/Text_Lv").EndsWith("Needs the research institute at Lv.2", StringComparison.Ordinal));
        _game.ClosePanels();
        using (_game.Server!.Game.TakeTurn())
        {
            _game.Server.Game.Guilds.Of(PlayerSys.OwnId)!.TerritoryAt(0).BuildData.Add(new BUILD_INFO { IndexId = 2, BuildId = institute, Level = 2 });
        }
        OpenTechnologies();
        _game.Until(() => _game.TextOf("Item2/Text_Lv").EndsWith("Can be unlocked now", StringComparison.Ordinal));
        _game.ClosePanels();
        _game.WaitsForServers = false;
        using (_game.Server.Game.TakeTurn()) // the server can't answer meanwhile
        {
            OpenTechnologies();
            _game.Pass(0.5);
            Assert.EndsWith("Can be unlocked now", _game.TextOf("Item2/Text_Lv"));
        }
        _game.WaitsForServers = true;
        _game.Press("Item2");
        _game.Until(() => !_game.TextOf("Item2/Text_Lv").EndsWith("Can be unlocked now", StringComparison.Ordinal));

        // The player upgrades a technology, and wants to use it before the server has answered.
        _game.Press("Item0");
        _game.Until(() => DeepMines.Status == SLOTS_STATUS.RtAvailable);
        _game.Press("Item0");
        _game.WaitsForServers = false;
        using (_game.Server.Game.TakeTurn())
        {
            _game.Press("Button_Upgrade");
            _game.Press("Button_Used");
        }
        _game.WaitsForServers = true;
        _game.Until(() => DeepMines.Status == SLOTS_STATUS.RtUpgrade);
        _game.Pass(1);
        Assert.True(_game.IsShown("TechOperatePanel(Clone)")); // closes only if the technology is in use

        static void OpenTechnologies() => UIMgr.instance.OpenPanel<TechPanel>().RequestGuildTechData();
    }

    [Fact]
    public void Technologies_are_updated_after_rejoining_a_guild()
    {
        const ulong joinedGuildId = 3; // the guild that JoinGuild joins
        _game.JoinGuild();
        Techs.RequestTech();
        _game.Until(static () => Techs.GetGuildTechData() != null);
        GuildSys.GetInstance().RequestExitGuild();
        _game.Until(static () => !GuildSys.GetInstance().hasGuild);
        _game.Server!.Game.Guilds.Find(joinedGuildId)!.Technology.SlotsMap[_deepMines].SkillLv = 2;
        _game.Clock.Pass(_secondsADay);
        _game.JoinGuild();
        Techs.RequestTech();
        _game.Until(static () => Techs.GetGuildTechData() != null);
        Assert.Equal(2, DeepMines.SkillLv);
    }

    /// <summary>Collects gold from the player's mine, and checks that the guild's bonus is added.</summary>
    /// <param name="bonus">Percentage that the guild adds to the yield of the mines.</param>
    private void AssertHarvest(int bonus)
    {
        const int mine = 2; // the id of a new player's gold mine
        var (goldBefore, yieldWithoutBonus) = (Gold, 0);
        // Replaces the game's handler by one that only notes the yield without the bonus.
        NetManager.GetInstance().UnregisterReceiveDataCallback(typeof(MSG_RESP_BUILD_RESOURCE_GET));
        NetManager.GetInstance().RegisterReceiveDataCallback_Protobuf(
            typeof(MSG_RESP_BUILD_RESOURCE_GET),
            head => yieldWithoutBonus = NetManager.ParseProtobuf(head, MSG_RESP_BUILD_RESOURCE_GET.Parser).ResourcesInfo.Sum(static part => part.GetNum));
        _game.Clock.Pass(300);
        Send(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = mine });
        _game.Until(() => Gold > goldBefore);
        Assert.Equal(yieldWithoutBonus + (yieldWithoutBonus * bonus / 100), (int)(Gold - goldBefore));
    }

    private void Give(int resource, int count) => _game.Server!.Game.GiveItem(PlayerSys.GetInstance().GetUserId(), -resource, count); // resources have negative ids

    private static void Send(IMessage message) => NetManager.GetInstance().SendMessage_ProtoBuf(message);
}
