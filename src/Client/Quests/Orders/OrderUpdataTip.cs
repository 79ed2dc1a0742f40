using Vantor.Sys.Quest;
using Vantor.UI.Battle;

namespace Vantor.UI.Quest;

/// <summary>The panel that announces a higher level of prestige, which the player gets for finished kingdom orders.</summary>
public sealed class OrderUpdataTip : UIBase_Tips
{
    /// <summary>Whether the tip waits until a battle's result or a list of rewards has closed.</summary>
    private bool DelayShow;

    private static bool IsCovered =>
        UIMgr.instance.GetCurPanel(UILayer.Panel) is BattleResultPanel || UIMgr.instance.GetCurPanel(UILayer.Info) is CommonDialogBox.RewardInfo;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Quest.OrderQuest.Prefab.OrderUpdataTip_prefab;

    public override int NeedShowPanelBase() => DelayShow ? NoBackground : DimmedBackground;

    public override void OnCreate()
    {
        var level = OrderQuestSys.GetInstance().OrderQuestData?.Data.PrestigeLevel ?? 0;
        var row = SchemeMgr.singleton.GetOrderQuestInfoMgr().GetOrderQuestRewardInfo(level);
        PrestigeBlock.Show(Controls.Get("GO_OrderInfo1"), row, $"{GameStringMgr.GetInstance().GetLv()}{level}");
        DelayShow = IsCovered;
        SkinObject.SetActive(!DelayShow);
    }

    protected override void Frame()
    {
        if (DelayShow && !IsCovered)
        {
            DelayShow = false;
            SkinObject.SetActive(true);
            UIMgr.instance.ShowPanelBase(UILayer.Tips);
        }
    }
}
