using BuildingMsg;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Building;

/// <content>The part about the steps of a building: its construction, then one upgrade after the other.</content>
public sealed partial class BuildingSys
{
    private const int _notChecked = -1;

    /// <summary>1 if at least one building can be upgraded, 0 if none can, -1 before the first check.</summary>
    private int BuildingCanUpdate = _notChecked;

    /// <summary>
    /// Whether a building can be upgraded: a builder is free, and all required buildings have the necessary level. Always false for a building whose level
    /// follows the core.
    /// </summary>
    /// <param name="CheckRes">
    /// Whether to also check that there is a next level, that the building isn't being worked on, and that the player can pay.
    /// </param>
    public bool CanUpgrade(BuildingData? aBuildingData, bool CheckRes)
    {
        // CheckBuildingList says whether a builder is free.
        if (aBuildingData is not { aInfo: { } info } building || Construction.FollowsCore(info.aBuildingBaseInfo) || !CheckBuildingList(ShowMesage: false))
        {
            return false;
        }
        var nextLevel = building.Level + 1;
        if (CheckRes && (building.EndTime > 0 || !CanPay(_BuildingInfoMgr.GetBuildingInfo(building.BuildingId, nextLevel))))
        {
            return false;
        }
        if (building.IsCenter
            && SchemeMgr.singleton.GetAccountInfoMgr().GetAccountInfo(PlayerSys.GetInstance().GetPlayerData().Level) is { } playerLevel
            && nextLevel + 1 > playerLevel.BuildLimit) // BuildLimit counts the core's levels from 1, not from 0
        {
            return false;
        }
        return Construction.IsMet(_BuildingInfoMgr.GetUpCondition(building.BuildingId, nextLevel), GetBuildingLevel);
    }

    /// <summary>Updates the marks on the buildings that can be upgraded now.</summary>
    public void CheckBuildingUpdate(bool notifiesScreens)
    {
        if (KingExpeditionSys.GetInstance().GetKingExpeditionData() == null)
        {
            return; // the login data isn't complete yet
        }
        BuildingCanUpdate = 0;
        foreach (var building in BuildingDataList.ToArray()) // a copy, because CanUpgrade can complete work, which sorts the list
        {
            var canUpgrade = CanUpgrade(building, CheckRes: true);
            BuildingCanUpdate |= canUpgrade ? 1 : 0;
            SelfSceneController.GetInstance().SetUpgradeFlag(building.IndexId, canUpgrade);
        }
        if (notifiesScreens)
        {
            Post(SysMessageTypes.SMT_Builidng_RefreshBuildinStatus, BuildingCanUpdate);
        }
    }

    /// <summary>Whether at least one building can be upgraded now.</summary>
    public bool GetBuildingCanUpdate()
    {
        if (BuildingCanUpdate == _notChecked)
        {
            CheckBuildingUpdate(notifiesScreens: false);
        }
        return BuildingCanUpdate == 1;
    }

    /// <summary>Completes the construction or upgrade of a building.</summary>
    /// <param name="SendMsg">Whether the server still has to be told.</param>
    public void UpgradeOver(int IndexId, bool SendMsg)
    {
        if (GetBuildingData(IndexId) is { } building)
        {
            Complete(building, building.Level + 1, SendMsg);
        }
    }

    /// <summary>Sets how long the construction or upgrade to the building's next level takes.</summary>
    public void ResetDuration(BuildingData data)
    {
        if (_BuildingInfoMgr.GetBuildingInfo(data.BuildingId, data.Level + 1) is { } next)
        {
            data.Duration = next.aBuildingLevelInfo.UpTime;
        }
    }

    /// <summary>Sets the new level of a building whose construction or upgrade is done, and informs the screens.</summary>
    private void Complete(BuildingData building, int level, bool SendMsg = false)
    {
        var oldLevel = building.Level;
        building.EndTime = 0;
        SetLevel(building, level);
        if (oldLevel < 0) // the building was under construction
        {
            SelfSceneController.GetInstance().CreateBuildingOver_Callback(building);
        }
        else if (oldLevel != level)
        {
            Post(SysMessageTypes.SMT_Building_UpgradeOver, building.BuildingId, building.Level);
        }
        if (SendMsg)
        {
            Send(new MSG_REQUEST_BUILD_CREATE_COMPLETE { IndexId = building.IndexId });
        }
        CityBuildingListSort();
        CheckBuildingUpdate(notifiesScreens: true);
    }

    /// <summary>Sets the level of a building, which also changes its production and storage.</summary>
    private void SetLevel(BuildingData building, int level)
    {
        var oldLevel = building.Level;
        building.Level = (short)level;
        building.aInfo = _BuildingInfoMgr.GetBuildingInfo(building.BuildingId, level);
        ResetDuration(building);
        if (level < 0 || oldLevel == level)
        {
            return;
        }
        if (oldLevel < 0)
        {
            ResourceBuildingSys.GetInstance().AddBuilding(building.IndexId, building.BuildingId, level);
            return;
        }
        ResourceBuildingSys.GetInstance().ModifyBuildingLevel(building.IndexId, building.BuildingId, oldLevel, level);
    }

    /// <summary>Whether the player can pay for a level. False if there is no such level.</summary>
    private static bool CanPay(BuildingInfo? next)
    {
        var player = PlayerSys.GetInstance();
        return next?.aBuildingLevelInfo is { } price
            && price.UpItem.TrueForAll(item => ItemSys.GetInstance().GetItemCount(item.ItemId) >= item.Num)
            && player.GetResource_Gold() >= price.UpConsume_GOLD
            && player.GetResource_Crystal() >= price.UpConsume_MAGIC;
    }
}
