using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Arena.SkyArena;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>Tells for some seconds what has become of the player's points and place since he last saw them.</summary>
public sealed class PointRankChangeTipPanel : UIBase_Info
{
    private const int _rank = 85523;
    private const float showTime = 5;
    private const string _better = "<color=#a9ea4b>{0}</color>";
    private const string _worse = "<color=#e16c16>{0}</color>";

    private float countTime;

    private static UserDataManager Known => UserDataManager.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.PointRankChangeTipPanel_prefab;

    public override bool LetsTouchesPass => true;

    /// <summary>For who stands there for the first time, all is a gain, unless a lost raid has brought him there.</summary>
    public static void ShowIfChanged(EM_ARENA_TYPE arena)
    {
        var (standing, name) = arena == EM_ARENA_TYPE.EArenaShowdown ? (ArenaSys.GetInstance().GetShowdownRankData(), "SArena") : (ArenaSys.GetInstance().GetPlunderRankData(), "Plunder");
        if (standing == null)
        {
            return;
        }
        var before = (Points: Known.GetInt($"{name}Point", 0), Rank: Known.GetInt($"{name}Rank", 0));
        var now = (Points: (int)standing.Point, Rank: (int)standing.Ranking);
        if (before == now)
        {
            return;
        }
        Known.SetInt($"{name}Point", now.Points);
        Known.SetInt($"{name}Rank", now.Rank);
        var saysPoints = !UIMgr.instance.PanelOpened<SkyArena_GradePointChangePanel>() && !UIMgr.instance.PanelOpened<SkyArena_GradeUpGradePanel>(); // otherwise they stand there, large
        if (now.Rank > 0 && (saysPoints || now.Rank != before.Rank))
        {
            var isGain = arena == EM_ARENA_TYPE.EArenaShowdown || PlunderArenaSys.GetInstance().BattleResult == 1;
            UIMgr.instance.OpenPanel<PointRankChangeTipPanel>().ShowTipView(before, now, saysPoints, isGain);
        }
    }

    /// <summary>The newcomers' race has no points: the stage that was won stands in their place. Told when a victory has brought the player forward, or into the race.</summary>
    /// <param name="rank">From 1.</param>
    public static void ShowRaceIfBetter(int rank, string stage)
    {
        const string key = "KingExpRank";
        const int won = 78;
        var before = Known.GetInt(key, 0);
        Known.SetInt(key, rank);
        if (KingExpeditionSys.GetInstance().ShowRankChange && (before == 0 || rank < before))
        {
            KingExpeditionSys.GetInstance().ShowRankChange = false;
            var tip = UIMgr.instance.OpenPanel<PointRankChangeTipPanel>();
            tip.Show("Point", Text(won, stage), 0);
            tip.Show("Rank", $"{Text(_rank)} {rank}", before == 0 ? 0 : before - rank);
        }
    }

    protected override void Frame()
    {
        countTime += Time.Delta;
        if (countTime >= showTime)
        {
            Close(Immediately: true);
        }
    }

    /// <param name="isGain">What he has for the first time.</param>
    private void ShowTipView((int Points, int Rank) before, (int Points, int Rank) now, bool saysPoints, bool isGain)
    {
        const int points = 85527;
        Show("Point", saysPoints ? $"{Text(points)} {now.Points}" : "", saysPoints && (before.Points != 0 || isGain) ? now.Points - before.Points : 0);
        Show("Rank", $"{Text(_rank)} {now.Rank}", before.Rank != 0 ? before.Rank - now.Rank : isGain ? now.Rank : 0); // the first place is the best
    }

    private void Show(string what, string text, int gain)
    {
        Controls.Get<Label>($"Text_{what}").Text = text;
        Controls.Get<Label>($"Text_{what}Change").Text = gain == 0 ? "" : string.Format(gain > 0 ? _better : _worse, Math.Abs(gain));
        Controls.Get($"Image_{what}Up").SetActive(gain > 0);
        Controls.Get($"Image_{what}Down").SetActive(gain < 0);
    }
}
