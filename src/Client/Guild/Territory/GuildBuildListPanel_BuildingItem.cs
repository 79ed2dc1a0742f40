using Assets.Scripts.Sys.Guild;

namespace Vantor.UI.Guild.Territory;

/// <summary>A row with a kind of building. It is disabled if the guild has as many as the level of its core allows.</summary>
public sealed class GuildBuildListPanel_BuildingItem : SkinPart
{
    private int buildingId;

    /// <summary>Raised when the player clicks the building; the argument is its id in the table.</summary>
    public event Action<int>? OnGuildBuildingItemClickEvent;

    public void InitItem(GuildBuildingBaseInfo info)
    {
        const int alreadyBuiltText = 683093;
        const int needsCoreText = 683092;
        buildingId = info.Id;
        var territory = GuildBuildingSys.GetInstance();
        var core = territory.GetCoreCrystaLevel();
        var count = territory.GetBuildingCount(info.Id);
        var maxCount = SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingMaxNum(info.Id, core);
        var level = info.BuildingLevelInfoList[0];
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetBuildingIcon_Small(info.Id, icon: 1); // 1: how the building looks at the lowest levels
        Controls.Get<Image>("Image_Icon").SetGrey(count >= maxCount);
        Controls.Get<Image>("Image_IconBg").SetGrey(count >= maxCount);
        Controls.Get<Label>("Text_Name").Text = Text(info.NameId);
        Controls.Get<Label>("Text_Desc").Text = Text(info.STextId);
        Controls.Get<Label>("CurNum").Text = $"{count}/";
        Controls.Get<Label>("MaxNum").Text = $"{maxCount}";
        Controls.Get<Label>("GemNum").Text = $"{level.UpCost}";
        Controls.Get<Label>("TimeValue").Text = $"{level.UpTime}"; // in seconds, for skins that show them
        Controls.Get<Label>("Text_Duration").Text = UITools.GetInstance().FormateTime2(level.UpTime, isRetainTopTwo: true); // such as "1d2h", or "5m10s" for less than an hour
        Controls.Get("Go_Info").SetActive(count < maxCount);
        Controls.Get("Go_LockTxt").SetActive(count >= maxCount);
        Controls.Get<Label>("LockTxt").Text = info.Id == GuildBuildingSys.CoreCrystaId ? Text(alreadyBuiltText) : Text(needsCoreText, $"{core + 1}");
        Controls.Get<Button>("Btn_Item").Interactable = count < maxCount;
    }

    protected override void Created() => Controls.OnClick("Btn_Item", () => OnGuildBuildingItemClickEvent?.Invoke(buildingId));
}
