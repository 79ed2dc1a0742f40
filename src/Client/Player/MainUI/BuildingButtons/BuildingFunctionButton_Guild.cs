using Assets.Scripts.Sys.Guild;
using Vantor.Sys.Guild;
using Vantor.UI.Guild.Territory;

namespace Vantor.UI.Main.BuildingButton;

/// <summary>For a building of the guild's territory: what it is, and its next level. From the core of one's own guild leads a way to change it.</summary>
public sealed class BuildingFunctionButton_Guild : BuildingFunctionButton_Base
{
    public override void CloseBuildingButton()
    {
        GuildBuildingSceneController.GetInstance().UnCheckShader();
        base.CloseBuildingButton();
    }

    protected override void Created()
    {
        AddButton("Btn_Upgrade", () =>
        {
            var building = _BuildingData;
            _InvokeOnCloseEvent();
            UIMgr.instance.OpenPanel<GuildBuildingInfoPanel>().ShowGuildBuildingInfo(building);
        });
        AddButton("Btn_Func1", () =>
        {
            _InvokeOnCloseEvent();
            GuildBuildingSys.GetInstance().RequestLockEdit(true);
        });
    }

    protected override void ShowFuncImage()
    {
        const int core = 101;
        Controls.Get("Btn_Func1").SetActive(_BuildingData.BuildingId == core && !GuildBuildingSys.GetInstance().EditLock
            && GuildSys.GetInstance().GuildData is { } guild && (ulong)(_BuildingData.IndexId / MainMapSceneController.GuildFactor) == guild.GuildId
            && SchemeMgr.singleton.GetGuildInfoMgr().HasRight(guild.GuildRank, RightType.R80007));
    }

    protected override void ShowUpgradeButton() => Controls.Get("Btn_Upgrade").SetActive(_BuildingData.SecondsLeft <= 0);
}
