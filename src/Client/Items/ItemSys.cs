using ItemMsg;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Item;

/// <summary>The player's bag as the server last told it. There is none before its list has come: then he has nothing.</summary>
public sealed partial class ItemSys : Sys_Singleton<ItemSys>, ISubSys
{
    /// <summary>The items of which the server is told now.</summary>
    private readonly List<ulong> SendList = [];

    private List<ITEM_INFO>? ItemDataList;

    /// <summary>Items that the player has for a time only.</summary>
    private List<SPECIAL_ITEM_INFO>? AcitivityItemList;

    public ItemSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(OnTiemr);

    public void Clear()
    {
        ItemDataList = null;
        AcitivityItemList?.Clear();
    }

    public List<ITEM_INFO>? GetItemDataList() => ItemDataList;

    public int GetItemCount(int ItemId) => ItemId < 0 ? 0 : (int)GetItemSelfOwenCount((uint)ItemId);

    public uint GetItemSelfOwenCount(uint ItemId) => ItemDataList?.Find(item => item.ItemId == ItemId)?.Count ?? 0;

    public List<ITEM_INFO> GetItemListBySuperType(int superType) =>
        [.. (ItemDataList ?? []).Where(item => Find(item.ItemId)?.SuperType == superType).OrderBy(item => item.ItemId)];

    public bool IsHeroItem(int ItemId) => Find((uint)ItemId) is { } item && (EM_SuperType)item.SuperType is EM_SuperType.E_Card or EM_SuperType.E_CardShard;

    /// <summary>The item deserves a red dot at the bag.</summary>
    public bool CheckItemRedPoint(ITEM_INFO item) =>
        Find(item.ItemId) is { ShowFlag: not 0 } info && (EM_SuperType)info.SuperType is EM_SuperType.E_Res or EM_SuperType.E_PlunderArenaAward_Shop;

    /// <summary>The same, and a hero whom the player doesn't have waits in his card.</summary>
    public bool Waits(ITEM_INFO item) => CheckItemRedPoint(item)
        || (SchemeMgr.singleton.GetItemInfoMgr().GetHeroIdBytHeroCardId((int)item.ItemId) is > 0 and var hero && HeroSys.GetInstance().GetHeroDataByHeroId(hero) == null);

    /// <summary>What it holds can be had at once.</summary>
    public static bool IsGift(int ItemId) =>
        Find((uint)ItemId) is { ShowFlag: not 0 } info
        && (EM_SuperType)info.SuperType switch
        {
            EM_SuperType.E_Res or EM_SuperType.E_PlunderArenaAward_Shop or EM_SuperType.E_Card or EM_SuperType.E_GiftPack => true,
            EM_SuperType.E_Box => PlayerSys.GetInstance().GetPlayerData().Level >= info.value4,
            _ => false,
        };

    /// <summary>Some items can be used from a stage of the expedition on. Tells the player if he isn't there yet.</summary>
    public bool CheckStageLimite(ItemInfo item)
    {
        if (item.StageLimite <= 0 || KingExpeditionSys.GetInstance().GetCurStage() >= item.StageLimite)
        {
            return true;
        }
        const int reachStage = 100014;
        Toast(Text(reachStage, KingExpeditionSys.NameOf(item.StageLimite)));
        return false;
    }

    public bool CheckItemIsShowRedPoint() => ItemDataList?.Exists(CheckItemRedPoint) == true;

    /// <summary>A hero whom the player doesn't have could come out of the bag.</summary>
    public bool CheckHeroActivationStatus()
    {
        var heroes = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfoListByType(HeroType.HT_ARMY) ?? [];
        var owned = HeroSys.GetInstance().GetHeroList();
        return heroes.Exists(hero => !owned.Exists(own => own.HeroId == hero.Id) && CanActivate(hero.Id));
    }

    private static ItemInfo? Find(uint itemId) => SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo((int)itemId);

    private bool CanActivate(int heroId)
    {
        var items = SchemeMgr.singleton.GetItemInfoMgr();
        return (items.GetHeroCard(heroId) is { } card && GetItemCount(card.ItemId) > 0)
            || (items.GetHeroFragment(heroId) is { } fragment && GetItemCount(fragment.ItemId) >= fragment.Num);
    }

    /// <summary>Tells the server each second which items still have time. It takes the others away.</summary>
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
