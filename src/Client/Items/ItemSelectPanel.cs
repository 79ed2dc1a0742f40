using ItemMsg;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.UI.Build;

namespace Vantor.UI.Item;

/// <summary>The tip in which the player opens reward boxes of one kind, and chooses how many to open and the item that each of them brings.</summary>
public sealed class ItemSelectPanel : UIBase_Tips
{
    private InfiniteScrollView3 content = null!;
    /// <summary>The boxes to open, with their number.</summary>
    private ITEM_INFO aItemData = new();

    /// <summary>The items from which the player chooses one.</summary>
    private List<QuestReward> selItemList = [];

    /// <summary>Id of the item that the player has chosen.</summary>
    private uint selItemId;

    /// <summary>How many boxes to open: all, unless the player chooses fewer.</summary>
    private uint _amount;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Item.Prefab.ItemSelectPanel_prefab;

    public override void OnCreate()
    {
        content = Controls.Get<InfiniteScrollView3>("Content");
        content.padding = GoodsItem.SelectionPadding;
        content._OnItemShow += OnContentItemShow;
        content._OnGetItem += static (cell, _) => cell.GetComponent<GoodsItem>();
        Controls.Get<Slider>("Slider").Changed.Add(value => SetAmount((long)value));
        Controls.Get<InputField>("InputField").Changed.Add(text =>
        {
            if (long.TryParse(text, out var amount)) // not while the field is empty, so that the player can type another number
            {
                SetAmount(amount);
            }
        });
        Controls.OnClick("Btn_Minus", () => SetAmount(_amount - 1L));
        Controls.OnClick("Btn_Add", () => SetAmount(_amount + 1L));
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
        Controls.Get("GO_Amount").SetActive(boxes.Count > 1);
        Controls.Get<Slider>("Slider").Max = boxes.Count;
        SetAmount(boxes.Count);
    }

    /// <summary>Sets how many boxes to open. Corrects numbers that are too low or too high.</summary>
    private void SetAmount(long amount)
    {
        const int useAmountText = 687048;
        _amount = (uint)Math.Clamp(amount, 1, Math.Max(1, aItemData.Count));
        Controls.Get<Slider>("Slider").SetQuietly(_amount);
        Controls.Get<InputField>("InputField").Text = _amount.ToString();
        Controls.Get("Button_Receive").SetCaption(aItemData.Count > 1 ? Text(useAmountText, _amount.ToString()) : Text(SharedTexts.Claim));
        ShowChoice();
    }

    private void ChooseItem(int index)
    {
        content.SetSelectedItem(index);
        if (index < selItemList.Count)
        {
            selItemId = (uint)selItemList[index].ItemId;
            ShowChoice();
        }
    }

    /// <summary>Shows the name of the chosen item, and how many of it the boxes bring.</summary>
    private void ShowChoice()
    {
        if (selItemList.Find(reward => reward.ItemId == selItemId) is { } choice)
        {
            SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(choice.ItemId, out var name, out _);
            Controls.Get<Label>("Text_Name").Text = $"{name} x{choice.Num * _amount}{GetHint(choice.ItemId)}";
        }
    }

    /// <summary>Returns a hint that helps the player to choose; empty if there is none.</summary>
    private static string GetHint(int itemId) =>
        (GetCardObstacle(itemId) ?? DescribeFragments(itemId)) is { } advice ? $"  <size=18><color=#AFC0EC>{advice}</color></size>" : "";

    /// <summary>Returns why the card of a building is no use now, or null.</summary>
    private static string? GetCardObstacle(int itemId)
    {
        var buildings = BuildingSys.GetInstance();
        if (SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(itemId) is not { value1: var building, SuperType: (int)EM_SuperType.E_BuildCard }) // value1 is the kind of building
        {
            return null;
        }
        if (buildings.GetBuildingMaxNum(building) == 0)
        {
            return BuildingAllowance.GetKindLimitReason(building);
        }
        return buildings.GetBuildingCardLevel(building) < SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingMaxLevel(building) ? null : Text(SharedTexts.MaxLevel);
    }

    /// <summary>
    /// For a hero's fragments, returns a text that says whether the player has the hero, and how many more fragments are needed. Returns null for other items.
    /// </summary>
    private static string? DescribeFragments(int itemId)
    {
        const int fragmentsToGetHeroText = 687044;
        const int heroOwnedText = 687045;
        const int fragmentsToNextStarText = 687046;
        const int enoughForHeroText = 687012;
        var heroId = SchemeMgr.singleton.GetItemInfoMgr().GetHeroIdBytFragId(itemId);
        if (heroId < 1)
        {
            return null;
        }
        var held = ItemSys.GetInstance().GetItemCount(itemId);
        if (HeroSys.GetInstance().GetHeroDataByHeroId(heroId) is not { } hero)
        {
            var missing = SchemeMgr.singleton.GetItemInfoMgr().GetHeroFragment(heroId)!.Num - held;
            return missing > 0 ? Text(fragmentsToGetHeroText, missing.ToString()) : Text(enoughForHeroText);
        }
        var nextStar = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)!.StartInfoList.ElementAtOrDefault(hero.Star);
        var price = nextStar?.UpStarItem.FirstOrDefault(cost => cost.ItemId == itemId);
        return price?.ItemNum > held ? Text(fragmentsToNextStarText, (price.ItemNum - held).ToString()) : Text(heroOwnedText);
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
        ItemSys.GetInstance().RequestUseItem(aItemData.ItemId, _amount, selItemId);
    }
}
