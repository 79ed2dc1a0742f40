using Assets.Scripts.Sys.Guild;
using Vantor.Sys.Guild;
using Vantor.UI.Guild.Territory;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>The buttons of a building on a guild's territory.</summary>
public sealed class BuildingFunctionButton_Guild : BuildingFunctionButton_Base
{
    public override void CloseBuildingButton()
    {
        GuildBuildingSceneController.GetInstance().UnCheckShader(); // deselects the building
        base.CloseBuildingButton();
    }

    protected override void Created()
    {
        AddButton("Btn_Upgrade", OnBtn_UpgradeClick);
        AddButton("Btn_Info", OnBtn_UpgradeClick);
        AddFunctions(_ => EditTerritory()); // the skin has only one function button, Btn_Func1
    }

    /// <summary>Shows the button for editing if this is the core of the player's own guild, unless the player is already editing.</summary>
    protected override void ShowFuncImage()
    {
        const int coreId = 101;
        Controls.Get("Btn_Func1").SetActive(_BuildingData.BuildingId == coreId && !GuildBuildingSys.GetInstance().EditLock && BelongsToOwnGuild());
    }

    /// <summary>
    /// Shows the upgrade button or the information button. The upgrade button says "Upgrade" only while the player is editing the territory.
    /// </summary>
    protected override void ShowUpgradeButton()
    {
        var next = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingInfo(_BuildingData.BuildingId, _BuildingData.Level + 1);
        var canUpgrade = _BuildingData.EndTime <= 0 && next != null;
        Controls.Get("Btn_Upgrade").SetActive(canUpgrade);
        Controls.Get("GO_Raise").SetActive(GuildBuildingSys.GetInstance().EditLock);
        Controls.Get("GO_Look").SetActive(!GuildBuildingSys.GetInstance().EditLock);
        Controls.Get("Btn_Info").SetActive(!canUpgrade);
    }

    /// <summary>
    /// Whether the building belongs to the player's own guild. Always false outside the world map, because ServerId only contains the guild's id there.
    /// </summary>
    private bool BelongsToOwnGuild() =>
        GuildSys.GetInstance().GuildData is { } guild && (ulong)(ServerId / MainMapSceneController.GuildFactor) == guild.GuildId;

    /// <summary>Asks the server to reserve editing for this player. The territory then opens for editing.</summary>
    private void EditTerritory()
    {
        const RightType rightToEdit = RightType.R80007;
        _InvokeOnCloseEvent();
        if (!SchemeMgr.singleton.GetGuildInfoMgr().HasRight(GuildSys.GetInstance().GuildData!.GuildRank, rightToEdit))
        {
            Toast(SharedTexts.RankTooLow);
            return;
        }
        GuildBuildingSys.GetInstance().RequestLockEdit(Lock: true);
    }

    /// <summary>Opens the building's details, where it can also be upgraded. Both buttons do so.</summary>
    private void OnBtn_UpgradeClick()
    {
        var building = _BuildingData;
        _InvokeOnCloseEvent();
        UIMgr.instance.OpenPanel<GuildBuildingInfoPanel>().ShowGuildBuildingInfo(building);
    }
}
