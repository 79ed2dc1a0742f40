using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>The panel with the rewards of all grades that players reach through feats. A grade, such as "Captain 3", is a rank with a step.</summary>
public sealed class FeatsRewardTip : UIBase_Tips
{
    /// <summary>All grades, from the lowest. The steps of a rank are counted from 1.</summary>
    private (FeatsLevelInfo Rank, int Step)[] _grades = [];

    /// <summary>Number of grades that the player has reached. The last of them is the player's own.</summary>
    private int _reachedCount;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.Feats.Prefab.FeatsRewardTip_prefab;

    public override void OnCreate()
    {
        var ranks = SchemeMgr.singleton.GetFeatsInfoMgr().GetFeatsInfoList()._List;
        _grades = [.. ranks.SelectMany(static rank => Enumerable.Range(1, rank._LevelList.Count).Select(step => (rank, step)))];
        var (ownRank, ownStep) = FeatsSys.GetInstance().GetCurFeatsId();
        _reachedCount = ranks.Take(ownRank - 1).Sum(static rank => rank._LevelList.Count) + ownStep;
        var content = Controls.Get<InfiniteScrollView2>("Content");
        content._OnItemShow += OnItemShow;
        content.Init(_grades.Length, ABResourcesFolder.GetInstance().UI.Account.Feats.Prefab.FeatsRewardItem_prefab.LoadTemplate(), _reachedCount - 1); // begins at the player's own grade
    }

    private void OnItemShow(SceneObject cell, int index)
    {
        var (rank, step) = _grades[index];
        cell.GetOrAddComponent<FeatsRewardItem>().Show(rank._LevelList[step - 1], rank.NameId, step, index < _reachedCount);
    }
}
