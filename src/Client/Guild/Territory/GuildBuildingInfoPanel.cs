using Assets.Scripts.Sys.Guild;
using Vantor.Sys.Building.Data;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Territory;

/// <summary>The panel with the values of a building in a guild's territory.</summary>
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
            if (GuildBuildingSys.GetInstance().EditLock && data is { } building && building.IndexId == buildingData.IndexId)
            {
                ShowGuildBuildingInfo(building);
            }
        });
    }

    public void ShowGuildBuildingInfo(BuildingData building)
    {
        buildingData = building;
        var table = SchemeMgr.singleton.GetGuildBuidingInfoMgr();
        var texts = GameStringMgr.GetInstance();
        if (table.GetBuildingInfo(building.BuildingId, building.Level) is not { aBuildingBaseInfo: { } info, aBuildingLevelInfo: { } level })
        {
            return;
        }
        var isNew = building.Level < 0; // -1 until it is built; the first level is 1
        var isBusy = building.EndTime > 0; // seconds until the current work ends; 0 for none
        var nextLevel = Math.Max(building.Level + 1, 1);
        var next = table.GetBuildingInfo(building.BuildingId, nextLevel)?.aBuildingLevelInfo;
        Controls.Get<Image>("Image_BuildingIcon").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(building.BuildingId, icon: 1); // 1: how the building looks at the lowest levels
        Write("Text_Name", Text(info.NameId));
        Write("Text_InfoDesc", Text(info.TextId));
        Write("Text_CurLv", $"{texts.GetLv()}{building.Level}");
        Controls.Get("Text_CurLv").SetActive(!isNew);
        Controls.Get("Image_Arrow").SetActive(!isNew);
        Write("Text_LvValue", isNew ? "" : $"{building.Level}");
        Write("Text_NextLv", $"{texts.GetLv()}{nextLevel}");
        Controls.Get("GO_Next").SetActive(next != null);
        Show("Hp", level.Hp, next?.Hp);
        ShowAttack(level, next);
        var money = GuildSys.GetInstance().GuildData?.GuildMsgData?.Money ?? 0;
        Write("Text_Money", $"{money}/");
        var upCostMoney = next?.UpCost;
        Write("Text_CoinNum", $"{upCostMoney}");
        Write("Text_Time", next == null ? "" : UITools.GetInstance().FormateTime2(next.UpTime, isRetainTopTwo: true)); // such as "1d2h", or "5m10s" for less than an hour
        Controls.Get("GO_Time").SetActive(next != null || isBusy);
        var isFree = upCostMoney == 0;
        var canUpgrade = isFree || (money >= upCostMoney && GuildBuildingSys.GetInstance().CanUpgrade(building.IndexId));
        var isEditing = GuildBuildingSys.GetInstance().EditLock; // false on the world map, where the building can belong to another guild
        Controls.Get("GO_Cost").SetActive(isEditing && next != null && !isFree && !isBusy);
        Controls.Get("Btn_Upgrade").SetActive(isEditing && !isBusy);
        Controls.Get("Btn_Upgrade").SetCaption(Text(next == null ? SharedTexts.MaxLevel : SharedTexts.Upgrade));
        Controls.Get<Button>("Btn_Upgrade").Interactable = canUpgrade;
        Controls.Get<Image>("Btn_Upgrade").SetGrey(!canUpgrade);
    }

    protected override void Frame()
    {
        if (buildingData.EndTime is > 0 and var secondsLeft)
        {
            Write("Text_Time", UITools.GetInstance().FormateTime2((int)MathF.Ceiling(secondsLeft), isRetainTopTwo: true)); // such as "1d2h", or "5m10s" for less than an hour
        }
    }

    /// <summary>Shows the attack values. Only towers have a range; all other buildings have 0 for the rest.</summary>
    private void ShowAttack(GuildBuildingLevelInfo level, GuildBuildingLevelInfo? next)
    {
        var range = GetRange(level);
        Controls.Get("GO_Range").SetActive(range != null);
        Show("Atk", level.Atk, next?.Atk);
        Show("Speed", level.Speed, next?.Speed);
        Show("Range", range ?? "", next == null ? null : GetRange(next) ?? "");
    }

    private static string? GetRange(GuildBuildingLevelInfo level) => SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(level.BasicSkill) is { } skill
        ? FormattableString.Invariant($"{skill.MinCastDistance / SkillInfo.DistanceUnit} ~ {skill.MaxCastDistance / SkillInfo.DistanceUnit}")
        : null;

    /// <param name="valueName">The value's name in the names of its labels, such as "Hp".</param>
    private void Show(string valueName, int value, int? next) => Show(valueName, $"{value}", next?.ToString());

    /// <summary>
    /// Shows a value and its value at the next level. Before the building is built, shows only the next one; at the highest level, only the current one.
    /// </summary>
    private void Show(string valueName, string value, string? next)
    {
        Controls.Get($"Text_Cur{valueName}").SetActive(next != null && buildingData.Level >= 0);
        Write($"Text_Cur{valueName}", value);
        Write($"Text_Next{valueName}", next ?? value);
        if (next == null)
        {
            Controls.Get<Label>($"Text_Next{valueName}").Color = Color.Parse("#D9E9E9");
        }
    }

    private void Write(string label, string text) => Controls.Get<Label>(label).Text = text;
}
