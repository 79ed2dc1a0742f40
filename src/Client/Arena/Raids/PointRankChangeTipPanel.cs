using ArenaMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The panel that shows for a few seconds how the player's points and place have changed since the last time.</summary>
public sealed class PointRankChangeTipPanel : UIBase_Info
{
    public const string KingExpRank = "KingExpRank";

    private const int _rank = 85523;
    private const float showTime = 5;
    private const string _better = "<color=#a9ea4b>{0}</color>";
    private const string _worse = "<color=#e16c16>{0}</color>";

    private bool beginCount;
    private float countTime;

    /// <summary>The settings on this device, which store the points and place that each player has last seen.</summary>
    private static UserDataManager Known => UserDataManager.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.PointRankChangeTipPanel_prefab;

    public override bool LetsTouchesPass => true;

    /// <summary>Opens the panel if there is a change to show in an arena.</summary>
    /// <param name="type"><see cref="InletType.Plunder"/> or <see cref="InletType.ShowdownArena"/>.</param>
    public static void Tell(InletType type)
    {
        if (HasNews(type))
        {
            UIMgr.instance.OpenPanel<PointRankChangeTipPanel>().ShowTipView(type);
        }
    }

    private static bool HasNews(InletType type)
    {
        var (now, before) = (StandingOf(type), SeenOf(type));
        return now is { Ranking: > 0 } && HasNewStanding(type) && (now.Ranking != before.Rank || now.Point != before.Points);
    }

    /// <summary>Stores the player's current points and place as seen.</summary>
    public static void Save(InletType type)
    {
        if (StandingOf(type) is { } now)
        {
            var arena = NameOf(type);
            Known.SetInt($"{arena}Point", (int)now.Point);
            Known.SetInt($"{arena}Rank", (int)now.Ranking);
        }
    }

    /// <param name="type">An arena, or <see cref="InletType.KingExp"/> for the newcomers' race through the expedition.</param>
    public void ShowTipView(InletType type)
    {
        (beginCount, countTime) = (true, 0);
        if (type == InletType.KingExp)
        {
            ShowRace();
            return;
        }
        const int points = 85527;
        if (StandingOf(type) is not { } now)
        {
            return;
        }
        var before = SeenOf(type);
        // A first standing counts as a gain, unless the raid was lost.
        var isGain = type == InletType.ShowdownArena || PlunderArenaSys.GetInstance().BattleResult == 1;
        var pointGain = before.Points != 0 || isGain ? now.Point - before.Points : 0;
        Show("Point", $"{Text(points)} {now.Point}", pointGain);
        Show("Rank", $"{Text(_rank)} {now.Ranking}", before.Rank != 0 ? before.Rank - now.Ranking : isGain ? now.Ranking : 0); // place 1 is the best
        Save(type);
        if (type == InletType.ShowdownArena)
        {
            ArenaSys.GetInstance().ShowPointRankChange = false;
        }
        else
        {
            PlunderArenaSys.GetInstance().ShowPointRankChange = false;
        }
    }

    protected override void Frame()
    {
        if (beginCount && (countTime += Time.Delta) >= showTime)
        {
            beginCount = false;
            Close(Immediately: true);
        }
    }

    private static string NameOf(InletType type) => type == InletType.ShowdownArena ? "SArena" : "Plunder";

    private static MSG_RESP_RANK_SELF? StandingOf(InletType type) =>
        type == InletType.ShowdownArena ? ArenaSys.GetInstance().GetShowdownRankData() : ArenaSys.GetInstance().GetPlunderRankData();

    private static bool HasNewStanding(InletType type) =>
        type == InletType.ShowdownArena ? ArenaSys.GetInstance().ShowPointRankChange : PlunderArenaSys.GetInstance().ShowPointRankChange;

    private static (int Points, int Rank) SeenOf(InletType type) => (Known.GetInt($"{NameOf(type)}Point", 0), Known.GetInt($"{NameOf(type)}Rank", 0));

    /// <summary>Shows the player's place in the newcomers' race. It has no points, so the last stage won is shown instead.</summary>
    private void ShowRace()
    {
        const int won = 78;
        var (now, before) = (ActvityNoobRankSys.GetInstance().GetSelfNoodRank(), Known.GetInt(KingExpRank, 0));
        Show("Point", Text(won, KingExpeditionSys.NameOf(KingExpeditionSys.GetInstance().GetCurStage())), 0);
        Show("Rank", $"{Text(_rank)} {now + 1}", before - now);
        Known.SetInt(KingExpRank, now);
        KingExpeditionSys.GetInstance().ShowRankChange = false;
    }

    private void Show(string what, string text, long gain)
    {
        Controls.Get<Label>($"Text_{what}").Text = text;
        Controls.Get<Label>($"Text_{what}Change").Text = gain == 0 ? "" : string.Format(gain > 0 ? _better : _worse, Math.Abs(gain));
        Controls.Get($"Image_{what}Up").SetActive(gain > 0);
        Controls.Get($"Image_{what}Down").SetActive(gain < 0);
    }
}
