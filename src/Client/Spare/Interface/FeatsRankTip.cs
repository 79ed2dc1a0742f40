using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>The tip about the next grade that the player can reach: its rewards and conditions.</summary>
public sealed class FeatsRankTip : UIBase_Info
{
    private const int _nextText = 92212;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.Feats.Prefab.FeatsRankTip_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var table = SchemeMgr.singleton.GetFeatsInfoMgr();
        var current = FeatsSys.GetInstance().GetCurFeatsId();
        var next = table.GetNextFeatsId(current); // x is the rank, y the step: "Captain 3" is step 3 of the rank Captain
        var info = table.GetFeatsInfo(next.x, next.y)!;
        var name = table.GetFeatsLevelInfo(next.x)!.NameId;
        Controls.Get("FeatsRewardItem").AddComponent<FeatsRewardItem>().Show(info, name, next.y, Selected: false);
        Controls.Get<Label>("Text_Panel_Title").Text = (next == current ? "" : Text(_nextText)) + Text(name, next.y.ToString());
        FeatsConditionList.Show(Controls, info, unmetMark: "Image3", unmetColor: "#32302A");
    }
}
