using ArenaMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.Arena;
using Vantor.Sys.KingExpedition;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The panel that shows for a few seconds how the player's points and rank have changed.</summary>
public sealed class PointRankChangeTipPanel : UIBase_Info
{
    /// <summary>Name of the setting that stores the player's rank in the newcomer ranking, as it was last shown.</summary>
    public const string KingExpRank = "KingExpRank";

    private const int _rankText = 85523;

    /// <summary>Seconds for which the panel is visible.</summary>
    private const float showTime = 5;

    /// <summary>Distance from the top of the screen at which the panel lies on a title bar.</summary>
    private const float _onTitleBar = 10;

    private const string _gainFormat = "<color=#a9ea4b>{0}</color>";
    private const string _lossFormat = "<color=#e16c16>{0}</color>";

    /// <summary>Whether the panel counts the seconds until it closes.</summary>
    private bool beginCount;

    /// <summary>Seconds for which the panel has been visible.</summary>
    private float countTime;

    /// <summary>The settings on this device, which store the points and rank that each player has last seen.</summary>
    private static UserDataManager UserData => UserDataManager.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.PointRankChangeTipPanel_prefab;

    public override bool LetsClicksPass => true;

    /// <summary>Opens the panel if there is a change to show in an arena.</summary>
    /// <param name="type"><see cref="InletType.Plunder"/> or <see cref="InletType.ShowdownArena"/>.</param>
    /// <param name="top">Distance from the top of the screen. By default, the panel lies on the title bar.</param>
    public static void ShowIfChanged(InletType type, float top = _onTitleBar)
    {
        if (HasChanged(type))
        {
            UIMgr.instance.OpenPanel<PointRankChangeTipPanel>().ShowTipView(type, top);
        }
    }

    private static bool HasChanged(InletType type)
    {
        var (now, before) = (StandingOf(type), LastSeenOf(type));
        return now is { Ranking: > 0 } or { Point: > 0 } && HasUnseenStanding(type) && (now.Ranking != before.Rank || now.Point != before.Points);
    }

    /// <summary>Stores the player's current points and rank as seen.</summary>
    public static void StoreAsSeen(InletType type)
    {
        if (StandingOf(type) is { } now)
        {
            var prefix = SettingsPrefixOf(type);
            UserData.SetInt($"{prefix}Point", (int)now.Point);
            UserData.SetInt($"{prefix}Rank", (int)now.Ranking);
        }
    }

    /// <param name="type">An arena, or <see cref="InletType.KingExp"/> for the newcomer ranking in the expedition.</param>
    /// <param name="top">Distance from the top of the screen. By default, the panel lies on the title bar.</param>
    public void ShowTipView(InletType type, float top = _onTitleBar)
    {
        (beginCount, countTime) = (true, 0);
        ((RectTransform)Controls.Get("GO_Tip").Transform).AnchoredPosition = new Vector2(0, -top);
        if (type == InletType.KingExp)
        {
            ShowNewcomerRanking();
            return;
        }
        if (StandingOf(type) is not { } now)
        {
            return;
        }
        var before = LastSeenOf(type);
        // If the player had no points or no rank before, the new ones are shown as a gain. After a lost raid or a draw, they aren't.
        const int wonResult = 1;
        var showsFirstAsGain = type == InletType.ShowdownArena || PlunderArenaSys.GetInstance().BattleResult == wonResult;
        var pointGain = before.Points != 0 || showsFirstAsGain ? now.Point - before.Points : 0;
        ShowValue("Point", $"{Text(SharedTexts.HuntPoints)} {now.Point}", pointGain); // in spite of its name, the text only says "Points"
        var rank = now.Ranking == 0 ? Text(SharedTexts.Unranked) : $"{Text(_rankText)} {now.Ranking}";
        var firstRankGain = showsFirstAsGain ? now.Ranking : 0;
        ShowValue("Rank", rank, before.Rank != 0 && now.Ranking != 0 ? before.Rank - now.Ranking : firstRankGain); // a lower rank is better
        if (type == InletType.ShowdownArena && before.Rank == 0)
        {
            Controls.Get("Image_RankUp").SetActive(false); // the showdown shows no arrow if the player had no rank before
        }
        StoreAsSeen(type);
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

    private static string SettingsPrefixOf(InletType type) => type == InletType.ShowdownArena ? "SArena" : "Plunder";

    private static MSG_RESP_RANK_SELF? StandingOf(InletType type) =>
        type == InletType.ShowdownArena ? ArenaSys.GetInstance().GetShowdownRankData() : ArenaSys.GetInstance().GetPlunderRankData();

    private static bool HasUnseenStanding(InletType type) =>
        type == InletType.ShowdownArena ? ArenaSys.GetInstance().ShowPointRankChange : PlunderArenaSys.GetInstance().ShowPointRankChange;

    private static (int Points, int Rank) LastSeenOf(InletType type) =>
        (UserData.GetInt($"{SettingsPrefixOf(type)}Point", 0), UserData.GetInt($"{SettingsPrefixOf(type)}Rank", 0));

    /// <summary>Shows the player's rank in the newcomer ranking. This ranking has no points, so the last stage won is shown instead.</summary>
    private void ShowNewcomerRanking()
    {
        const int stageClearedText = 78;
        var (now, before) = (ActvityNoobRankSys.GetInstance().GetSelfNoodRank(), UserData.GetInt(KingExpRank, 0));
        ShowValue("Point", Text(stageClearedText, KingExpeditionSys.StageName(KingExpeditionSys.GetInstance().GetCurStage())), 0);
        ShowValue("Rank", $"{Text(_rankText)} {now + 1}", before - now); // this ranking counts from 0
        UserData.SetInt(KingExpRank, now);
        KingExpeditionSys.GetInstance().ShowRankChange = false;
    }

    private void ShowValue(string element, string text, long gain)
    {
        Controls.Get<Label>($"Text_{element}").Text = text;
        Controls.Get<Label>($"Text_{element}Change").Text = gain == 0 ? "" : string.Format(gain > 0 ? _gainFormat : _lossFormat, Math.Abs(gain));
        Controls.Get($"Image_{element}Up").SetActive(gain > 0);
        Controls.Get($"Image_{element}Down").SetActive(gain < 0);
    }
}
