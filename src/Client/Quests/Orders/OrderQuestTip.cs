using Vantor.Sys.Quest;

namespace Vantor.UI.Quest;

/// <summary>The panel that explains what the player's prestige brings, and how it rises.</summary>
public sealed class OrderQuestTip : UIBase_Tips
{
    private const int _finishOrdersText = 512005;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Quest.OrderQuest.Prefab.OrderQuestTip_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but a click beside the tip doesn't reach what is behind it

    public override void OnCreate()
    {
    }

    public void Show()
    {
        var state = OrderQuestSys.GetInstance().OrderQuestData?.Data ?? new();
        var table = SchemeMgr.singleton.GetOrderQuestInfoMgr();
        var title = OrderQuestPanel.PrestigeText(state.PrestigeLevel);
        var next = table.GetOrderQuestRewardInfo(state.PrestigeLevel + 1);
        Controls.Get<Label>("Text_Rank").Text = next == null ? $"{title}({Text(SharedTexts.MaxLevel)})" : title;
        Controls.Get("GO_Pos").SetActive(next != null);
        Controls.Get("Image_Update").SetActive(next != null);
        if (next != null)
        {
            var finishedOrders = Math.Max(0, state.CompleteCount);
            var neededOrders = next.Num1;
            Controls.Get<Label>("Text_Condition").Text = Text(_finishOrdersText, OrderQuestItem.QualityName(next.QualityLimit), neededOrders.ToString());
            Controls.Get<Image>("Image_Pro").FillAmount = (float)finishedOrders / neededOrders;
            Controls.Get<Label>("Text_Pro").Text = $"{finishedOrders}/{neededOrders}";
        }
        PrestigeBlock.Show(Controls.Get("GO_OrderInfo1"), table.GetOrderQuestRewardInfo(state.PrestigeLevel), title);
        PrestigeBlock.Show(Controls.Get("GO_OrderInfo2"), next, OrderQuestPanel.PrestigeText(state.PrestigeLevel + 1));
    }
}
