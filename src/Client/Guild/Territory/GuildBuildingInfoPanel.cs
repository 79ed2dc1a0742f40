using Assets.Scripts.Sys.Guild;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Territory;

/// <summary>A building of the territory, and what its next level brings and takes, or how long the work on it still takes.</summary>
public sealed class GuildBuildingInfoPanel : UIBase_Panel
{
    private BuildingData buildingData = null!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildingInfoPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Upgrade", () =>
        {
            GuildBuildingSys.GetInstance().ReuestUpgradeBuilding(buildingData.IndexId);
            Close();
        });
        this.Hear<BuildingData?>(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, data =>
        {
            if (data is { } building && building.IndexId == buildingData.IndexId)
            {
                ShowGuildBuildingInfo(building);
            }
        });
    }

    public void ShowGuildBuildingInfo(BuildingData building)
    {
        const int upgrade = 6006;
        buildingData = building;
        var table = SchemeMgr.singleton.GetGuildBuidingInfoMgr();
        var texts = GameStringMgr.GetInstance();
        if (table.GetBuildingInfo(building.BuildingId, building.Level) is not { aBuildingBaseInfo: { } info, aBuildingLevelInfo: { } level })
        {
            return;
        }
        var isNew = building.Level < 0;
        var isBusy = building.SecondsLeft > 0;
        var nextLevel = building.Level + 1;
        var next = table.GetBuildingInfo(building.BuildingId, nextLevel)?.aBuildingLevelInfo;
        Controls.Get<Image>("Image_BuildingIcon").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(building.BuildingId, 1);
        Write("Text_Name", Text(info.NameId));
        Write("Text_InfoDesc", Text(info.TextId));
        Write("Text_CurLv", $"{texts.GetLv()}{building.Level}");
        Controls.Get("Text_CurLv").SetActive(!isNew);
        Controls.Get("Image_Arrow").SetActive(!isNew);
        Write("Text_NextLv", next == null ? Text(SharedTexts.MaxLevel) : $"{texts.GetLv()}{nextLevel}");
        Write("Text_Hp", Grow(level.Hp, next?.Hp));
        ShowAttack(level, next);
        var money = GuildSys.GetInstance().GuildData?.GuildMsgData?.Money ?? 0;
        Write("Text_CoinNum", next == null || isBusy ? $"{money}" : $"{money}/{next.UpCost}");
        Write("Text_Time", next == null ? "" : UITools.GetInstance().FormateTime2(next.UpTime, true));
        var isFree = next?.UpCost == 0;
        var canUpgrade = isFree || (money >= next?.UpCost && GuildBuildingSys.GetInstance().CanUpgrade(building.IndexId));
        Controls.Get("GO_Cost").SetActive(!isFree);
        Controls.Get("Btn_Upgrade").SetActive(!isBusy);
        Controls.Get("Btn_Upgrade").SetCaption(Text(next == null ? SharedTexts.MaxLevel : upgrade));
        Controls.Get<Button>("Btn_Upgrade").Interactable = canUpgrade;
        Controls.Get<Image>("Btn_Upgrade").SetGrey(!canUpgrade);
    }

    protected override void Frame()
    {
        if (buildingData.SecondsLeft is > 0 and var left)
        {
            Write("Text_Time", UITools.GetInstance().FormateTime2((int)MathF.Ceiling(left), true));
        }
    }

    /// <summary>Only towers have one.</summary>
    private void ShowAttack(GuildBuildingLevelInfo level, GuildBuildingLevelInfo? next)
    {
        var skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(level.BasicSkill);
        Controls.Get("GO_Attack").SetActive(level.Atk > 0 && skill != null);
        if (skill != null)
        {
            Write("Text_Atk", Grow(level.Atk, next?.Atk));
            Write("Text_Speed", Grow(level.Speed, next?.Speed));
            Write("Text_Range", FormattableString.Invariant($"{skill.MinCastDistance / SkillInfo.Cell} ~ {skill.MaxCastDistance / SkillInfo.Cell}"));
        }
    }

    private static string Grow(int value, int? next) => next > value ? $"{value} <color=#8BDE62>+{next - value}</color>" : $"{value}";

    private void Write(string label, string text) => Controls.Get<Label>(label).Text = text;
}
