using ItemMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Item;

/// <summary>The system of the player's bag. Until the server has sent the contents, the player has no items.</summary>
public sealed partial class ItemSys : Sys_Singleton<ItemSys>, ISubSys
{
    /// <summary>Ids of the limited-time items that <see cref="OnTiemr"/> reports to the server.</summary>
    private readonly List<ulong> SendList = [];

    private List<ITEM_INFO>? ItemDataList;

    /// <summary>Items that the player has for a limited time. The code calls them active, activity or special items.</summary>
    private List<SPECIAL_ITEM_INFO>? AcitivityItemList;

    public ItemSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(OnTiemr);

    public void Clear()
    {
        ItemDataList = null;
        AcitivityItemList?.Clear();
    }

    /// <summary>Returns the contents of the bag; null until the server has sent them.</summary>
    public List<ITEM_INFO>? GetItemDataList() => ItemDataList;

    /// <summary>Returns how many of an item the player has; 0 for a resource, whose id is negative.</summary>
    public int GetItemCount(int ItemId) => ItemId < 0 ? 0 : (int)GetItemSelfOwenCount((uint)ItemId);

    /// <summary>Returns how many of an item the player has.</summary>
    public uint GetItemSelfOwenCount(uint ItemId) => ItemDataList?.Find(item => item.ItemId == ItemId)?.Count ?? 0;

    /// <param name="superType">An <see cref="EM_SuperType"/>.</param>
    public List<ITEM_INFO> GetItemListBySuperType(int superType) =>
        [.. (ItemDataList ?? []).Where(item => FindItem(item.ItemId)?.SuperType == superType).OrderBy(item => item.ItemId)];

    /// <summary>Whether the item is the card or a fragment of a hero.</summary>
    public bool IsHeroItem(int ItemId) => FindItem((uint)ItemId) is { } item && (EM_SuperType)item.SuperType is EM_SuperType.E_Card or EM_SuperType.E_CardShard;

    /// <summary>Whether the item causes a red dot on the bag.</summary>
    public bool CheckItemRedPoint(ITEM_INFO item) =>
        FindItem(item.ItemId) is { ShowFlag: not 0 } info && (EM_SuperType)info.SuperType is EM_SuperType.E_Res or EM_SuperType.E_PlunderArenaAward_Shop;

    /// <summary>Whether the item is the card of a hero whom the player doesn't have.</summary>
    public static bool IsCardOfNewHero(int ItemId) =>
        SchemeMgr.singleton.GetItemInfoMgr().GetHeroIdBytHeroCardId(ItemId) is > 0 and var hero && HeroSys.GetInstance().GetHeroDataByHeroId(hero) == null;

    /// <summary>Whether the item is a box from which the player chooses a reward.</summary>
    public static bool IsChoiceBox(int ItemId) => (EM_SuperType?)FindItem((uint)ItemId)?.SuperType == EM_SuperType.E_GiftPack;

    /// <summary>Whether the player can use the item in the bag now, such as a box.</summary>
    public static bool CanUseInBag(int ItemId) =>
        FindItem((uint)ItemId) is { ShowFlag: not 0 } info
        && (EM_SuperType)info.SuperType switch
        {
            EM_SuperType.E_Res or EM_SuperType.E_HangItem or EM_SuperType.E_PlunderArenaAward_Shop => true,
            EM_SuperType.E_Card or EM_SuperType.E_GiftPack or EM_SuperType.E_BuildQueue => true,
            EM_SuperType.E_Box => PlayerSys.GetInstance().GetPlayerData().Level >= info.value4, // the player level from which on the box can be opened
            _ => false,
        };

    /// <summary>Whether the player has won the expedition stage that the item requires. If not, tells the player.</summary>
    public bool CheckStageLimite(ItemInfo item)
    {
        if (item.StageLimite <= 0 || KingExpeditionSys.GetInstance().GetCurStage() >= item.StageLimite)
        {
            return true;
        }
        const int reachStageText = 100014;
        Toast(Text(reachStageText, KingExpeditionSys.StageName(item.StageLimite)));
        return false;
    }

    /// <summary>Whether any item causes a red dot on the bag.</summary>
    public bool CheckItemIsShowRedPoint() => ItemDataList?.Exists(CheckItemRedPoint) == true;

    /// <summary>Whether the bag has a card or enough fragments for a hero that the player doesn't have.</summary>
    public bool CheckHeroActivationStatus()
    {
        var heroes = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfoListByType(HeroType.HT_ARMY) ?? []; // the heroes that players can have
        var owned = HeroSys.GetInstance().GetHeroList();
        return heroes.Exists(hero => !owned.Exists(own => own.HeroId == hero.Id) && CanActivate(hero.Id));
    }

    private static ItemInfo? FindItem(uint itemId) => SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)itemId);

    private bool CanActivate(int heroId)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        return (items.GetHeroCard(heroId) is { } card && GetItemCount(card.ItemId) > 0)
            || (items.GetHeroFragment(heroId) is { } fragment && GetItemCount(fragment.ItemId) >= fragment.Num);
    }

    /// <summary>Once a second, sends the server the ids of the limited-time items that haven't expired. What the server does with them isn't known.</summary>
    private void OnTiemr(float seconds)
    {
        var now = SysMgr.GetInstance().ServerTime_Second;
        SendList.AddRange((AcitivityItemList ?? []).Where(item => item.Value >= now).Select(static item => item.Id));
        if (SendList.Count > 0)
        {
            RequestActivityItem(SendList);
            SendList.Clear();
            Post(SysMessageTypes.SMT_Item_RefreshItemList);
        }
    }
}
