using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>The panel that announces a new grade of feats, such as "Captain 3", and shows its reward.</summary>
public sealed class FeatsUpgradeTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.Feats.Prefab.FeatsUpgradeTip_prefab;

    public override void OnCreate()
    {
        CloseAnimatonId = -1; // no animation
        var table = SchemeMgr.singleton.GetFeatsInfoMgr();
        var (rank, step) = FeatsSys.GetInstance().GetCurFeatsId();
        var isFirst = (rank, step) == (1, 1);
        Controls.Get("Text_Unlock").SetActive(isFirst);
        Controls.Get("Text_Name").SetActive(isFirst);
        Controls.Get("Text_Upgrade").SetActive(!isFirst);
        Controls.Get("Image_Update").SetActive(!isFirst);
        if (isFirst)
        {
            Controls.Get<Label>("Text_Name").Text = NameOf(rank, step);
        }
        else
        {
            var previousGrade = step > 1 ? NameOf(rank, step - 1) : NameOf(rank - 1, table.GetFeatsLevelInfo(rank - 1)!._LevelList.Count);
            Controls.Get<Label>("Text_Name1").Text = previousGrade;
            Controls.Get<Label>("Text_Name2").Text = NameOf(rank, step);
        }
        Controls.Get("Btn_Feats").AddComponent<FeatsStar>().Show(rank, step);
        RewardCells.Show(Controls.Get("GO_Reward"), table.GetFeatsInfo(rank, step)!.FirstItems); // the reward for reaching this grade
    }

    private static string NameOf(int rank, int step) => Text(SchemeMgr.singleton.GetFeatsInfoMgr().GetFeatsLevelInfo(rank)!.NameId, step.ToString());
}
