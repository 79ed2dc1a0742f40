namespace Vantor.UI.Build;

/// <summary>Shows a building's old and new values after an upgrade with building cards.</summary>
public sealed class BuildingLevelUpGradeShowPanel : UIBase_Info
{
    private const float _showSeconds = 2.5f;

    /// <summary>A building's skill improves each time the building has gained this number of levels.</summary>
    private const int _levelsPerSkillLevel = 5;

    /// <summary>The lines to show, in the form "label:old:new".</summary>
    private readonly List<string> infoTypeTxtList = [];

    /// <summary>Seconds until the panel closes.</summary>
    private float _secondsLeft;

    public override bool LetsClicksPass => true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingLevelUpGradeShowPanel_prefab;

    /// <summary>Lets the panel open and close without an animation.</summary>
    public override void OnCreate() => OpenAnimatonId = CloseAnimatonId = -1;

    /// <param name="Level">The new level, counted from 1.</param>
    public void ShowView(int BuildingId, int Level)
    {
        var table = SchemeMgr.singleton.GetBuildingInfoMgr(); // in which levels count from 0
        if (table.GetBuildingInfo(BuildingId, Level - 2) is not { } previous || table.GetBuildingInfo(BuildingId, Level - 1) is not { } current)
        {
            return;
        }
        _secondsLeft = _showSeconds;
        var prefix = GameStringMgr.GetInstance().GetLv();
        Controls.Get<Label>("Text_Name").Text = Text(current.aBuildingBaseInfo.NameId);
        Controls.Get<Label>("Text_LastLv").Text = $"{prefix}{Level - 1}";
        Controls.Get<Label>("Text_CurLv").Text = $"{prefix}{Level}";
        var skill = Level % _levelsPerSkillLevel == 0 ? SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(current.aBuildingLevelInfo.Skill) : null;
        Controls.Get("GO_Skill").SetActive(skill != null);
        if (skill != null)
        {
            Controls.Get<Image>("Image_Skill").Sprite = UIResourcesMgr.GetInstance().GetSkillIcon_Large(skill.Mark);
            Controls.Get<Label>("Text_SkillLevel1").Text = $"{prefix}{Level / _levelsPerSkillLevel}";
            Controls.Get<Label>("Text_SkillLevel2").Text = $"{prefix}{(Level / _levelsPerSkillLevel) + 1}";
        }
        InitBuildingAttribute(previous, current);
        var rows = Controls.Get("GO_Content").DestroyAllChildNow();
        foreach (var line in infoTypeTxtList)
        {
            Cells.Add(rows, ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingLevelUp_Attribute_prefab).Owner.AddComponent<BuildingLevelUp_Attribute>().ShowText(line);
        }
    }

    protected override void Frame()
    {
        _secondsLeft -= Time.Delta;
        if (_secondsLeft <= 0 || !UIMgr.instance.PanelOpened<Info.BuildingInfoPanel>())
        {
            Close();
        }
    }

    /// <summary>Prepares the lines for power, attack, health and armour.</summary>
    private void InitBuildingAttribute(BuildingInfo before, BuildingInfo after)
    {
        var (old, current) = (before.aBuildingLevelInfo, after.aBuildingLevelInfo);
        infoTypeTxtList.Clear();
        if (old.ComPow > 0)
        {
            Add(BuildingTexts.Power, old.ComPow, current.ComPow, "#F7DD17");
        }
        if (old.Atk > 0)
        {
            Add(BuildingTexts.Attack, old.Atk, current.Atk);
        }
        Add(BuildingTexts.Health, old.Hp, current.Hp);
        if (old.Armor >= 1)
        {
            Add(BuildingTexts.Armour, old.Armor, current.Armor);
        }

        void Add(int name, int oldValue, int newValue, string color = "#7DE99E") => infoTypeTxtList.Add($"{Text(name)}:{oldValue}:<color={color}>{newValue}</color>");
    }
}
