using Vantor.Controller.Sound;
using Vantor.Sys.Building;
using Vantor.Sys.Item;
using Vantor.UI.UIAnimation;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Build;

/// <summary>A cell in the list of building kinds.</summary>
public sealed class BuildingListItem : SkinPart
{
    // Numbers of the effects on a building that can be upgraded, and on a new one.
    private const int _upgradeEffect = 20019;
    private const int _newEffect = 20033;

    private SortBuildingData aSortBuildingData = null!;

    /// <summary>Index of the cell in the list.</summary>
    private int index;

    // Ids of the running effects; -1 for none.
    private int UpgradeEffectId = -1;
    private int NewEffectId = -1;

    /// <summary>Raised when the cell is clicked; the arguments are the building's kind and the cell's index in the list.</summary>
    public event Action<int, int>? ItemClickEvent;

    private int BuildingId => aSortBuildingData.aInfo.Id;

    /// <summary>Shows a kind of building, with its marks for a new kind, an upgrade and buildings in use.</summary>
    public void InitItem(int index, SortBuildingData building)
    {
        this.index = index;
        aSortBuildingData = building;
        var buildings = BuildingSys.GetInstance();
        var icons = UIResourcesMgr.GetInstance();
        var texts = GameStringMgr.GetInstance();
        var isUnlocked = buildings.GetUnlockBuildings()?.ContainsKey(BuildingId) == true;
        Controls.Get<Image>("Image_Race").Sprite = icons.GetHeroRaceIcon(building.aInfo.Race);
        Controls.Get<Image>("Image_Icon").Sprite = icons.GetBuildingCardIcon(BuildingId, building.CardLevel);
        Controls.Get<Label>("Text_Name").Text = Text(building.aInfo.NameId);
        Controls.Get<Label>("Text_Level").Text = texts.GetLv() + (isUnlocked ? building.CardLevel + 1 : 1); // CardLevel counts from 0
        Controls.Get("Image_Mask").SetActive(!isUnlocked);
        Controls.Get("Image_Use").SetActive(IsInUse(building.aInfo));
        Controls.Get("Image_Upgrade").SetActive(CanUpgrade(building));
        UIEffectPlayer.GetInstance().Mark(Controls.Get("Image_Upgrade"), Controls.Get("Image_Upgrade").ActiveSelf, _upgradeEffect, ref UpgradeEffectId);
        var isNew = buildings.IsNewBuilding2(BuildingId); // unlocked since the login, and not looked at yet
        UIEffectPlayer.GetInstance().Mark(Controls.GetObject("GO_NewEffect"), isNew, _newEffect, ref NewEffectId);
    }

    protected override void Created()
    {
        var button = GetComponent<Button>()!;
        ButtonCtrl.AddClickEffects(button, ButtonSoundType.Nomal, ButtonAnimatonType.NORMAL);
        button.Clicked.Add(OnClick);
    }

    protected override void Destroyed()
    {
        UIEffectPlayer.GetInstance().Stop(UpgradeEffectId);
        UIEffectPlayer.GetInstance().Stop(NewEffectId);
    }

    private void OnClick()
    {
        UIEffectPlayer.GetInstance().Mark(Controls.GetObject("GO_NewEffect"), false, _newEffect, ref NewEffectId);
        BuildingSys.GetInstance().RemoveNewBuildingId(BuildingId);
        ItemClickEvent?.Invoke(BuildingId, index);
    }

    /// <summary>Whether a building of this kind is on the island; for hero camps, whether there are as many as the core allows.</summary>
    private static bool IsInUse(BuildingBaseInfo info) => BuildingKind.Of(info) switch
    {
        { IsCore: true } => true,
        { IsHeroCamp: true } => BuildingSys.GetInstance().GetBuildingCount(Construction.HeroCamp) == BuildingAllowance.MaxHeroCamps,
        _ => BuildingSys.GetInstance().GetBuildingCount(info.Id) > 0,
    };

    /// <summary>Whether to mark the kind as upgradable. If the island has a building of this kind, a builder must also be free.</summary>
    private static bool CanUpgrade(SortBuildingData building)
    {
        if (!BuildingKind.Of(building.aInfo).IsUnlockedByCard)
        {
            return false;
        }
        var placed = BuildingSys.GetInstance().GetBuildingData(building.aInfo.Id, building.CardLevel);
        return placed == null ? CanUpgradeUnplaced(building) : BuildingSys.GetInstance().CanUpgrade(placed, CheckRes: true);
    }

    /// <summary>Whether the player has all that the kind's next level requires.</summary>
    private static bool CanUpgradeUnplaced(SortBuildingData building) =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(building.aInfo.Id, building.CardLevel + 1)?.aBuildingLevelInfo is { UpItem: [var item, ..] } next &&
        ItemSys.GetInstance().GetItemCount(item.ItemId) >= item.Num && PlayerSys.GetInstance().GetResource_Gold() >= next.UpConsume_GOLD &&
        NeededBuilding.For(building.aInfo.Id, building.CardLevel).Count == 0;
}
