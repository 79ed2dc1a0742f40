using ItemMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.UI.Build;

namespace Vantor.UI.Item;

/// <summary>The tip in which the player opens boxes and chooses one of their items. The choice applies to all boxes.</summary>
public sealed class ItemSelectPanel : UIBase_Tips
{
    private InfiniteScrollView3 content = null!;
    private ITEM_INFO aItemData = new();
    private List<QuestReward> selItemList = [];

    /// <summary>Id of the item that the player has chosen.</summary>
    private uint selItemId;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Item.Prefab.ItemSelectPanel_prefab;

    public override void OnCreate()
    {
        content = Controls.Get<InfiniteScrollView3>("Content");
        content.padding = GoodsItem.SelectionPadding;
        content._OnItemShow += OnContentItemShow;
        content._OnGetItem += static (cell, _) => cell.GetComponent<GoodsItem>();
        Controls.OnClick("Button_Receive", OnReceive);
        CloseWith("Button_Close");
    }

    public void ShowView(ITEM_INFO boxes, List<QuestReward> rewards)
    {
        aItemData = boxes;
        selItemList = rewards;
        if (SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)boxes.ItemId) is { } box)
        {
            Controls.Get<Label>("Text_Tip").Text = Text(box.Explain2ID);
        }
        Controls.Get<Button>("Button_Receive").Interactable = rewards.Count > 0;
        content.Init(rewards.Count, GoodsItem.Template);
        ChooseItem(0);
    }

    private void ChooseItem(int index)
    {
        content.SetSelectedItem(index);
        if (index < selItemList.Count)
        {
            selItemId = (uint)selItemList[index].ItemId;
            SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(selItemList[index].ItemId, out var name, out _);
            Controls.Get<Label>("Text_Name").Text = $"{name} x{selItemList[index].Num * aItemData.Count}{GetHint(selItemList[index].ItemId)}";
        }
    }

    /// <summary>Returns a hint that helps the player to choose; empty without one.</summary>
    private static string GetHint(int itemId) =>
        (GetPlacementObstacle(itemId) ?? DescribeFragments(itemId)) is { } advice ? $"  <size=18><color=#AFC0EC>{advice}</color></size>" : "";

    /// <summary>For the card of a building that the player can't place yet, returns why; otherwise null. A card's value1 is its kind of building.</summary>
    private static string? GetPlacementObstacle(int itemId) =>
        SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(itemId) is { value1: var building, SuperType: (int)EM_SuperType.E_BuildCard }
        && BuildingSys.GetInstance().GetBuildingMaxNum(building) == 0 ? BuildingAllowance.GetKindLimitReason(building) : null;

    /// <summary>For a hero's fragments, returns whether the player has the hero, or how many more are needed; otherwise null.</summary>
    private static string? DescribeFragments(int itemId)
    {
        const int moreToCallText = 687044;
        const int alreadyWithYouText = 687045;
        const int moreToNextStarText = 687046;
        const int readyText = 687012;
        var id = SchemeMgr.singleton.GetItemInfoMgr().GetHeroIdBytFragId(itemId);
        if (id < 1)
        {
            return null;
        }
        var held = ItemSys.GetInstance().GetItemCount(itemId);
        if (HeroSys.GetInstance().GetHeroDataByHeroId(id) is not { } hero)
        {
            var missing = SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(id)!.Num - held;
            return missing > 0 ? Text(moreToCallText, missing.ToString()) : Text(readyText);
        }
        var nextStar = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(id)!.StartInfoList.ElementAtOrDefault(hero.Star);
        var next = nextStar?.UpStarItem.FirstOrDefault(cost => cost.ItemId == itemId);
        return next?.ItemNum > held ? Text(moreToNextStarText, (next.ItemNum - held).ToString()) : Text(alreadyWithYouText);
    }

    private void OnContentItemShow(SceneObject cell, int index)
    {
        var goods = cell.GetOrAddComponent<GoodsItem>(added => added.OnItemClickEvent += OnItemClickEvent);
        goods.InitItem(index, selItemList[index].ItemId, selItemList[index].Num);
    }

    private void OnItemClickEvent(int itemId, int num) => ChooseItem(selItemList.FindIndex(reward => reward.ItemId == itemId));

    private void OnReceive()
    {
        Close();
        ItemSys.GetInstance().RequestUseItem(aItemData.ItemId, aItemData.Count, selItemId);
    }
}
