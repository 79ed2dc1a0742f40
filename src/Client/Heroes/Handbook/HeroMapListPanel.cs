namespace Vantor.UI.Role;

/// <summary>The panel with all heroes of the handbook, in one column per race.</summary>
public sealed class HeroMapListPanel : UIBase_Info
{
    private const int _raceCount = 6;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapListPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close2");
        for (var race = 1; race <= _raceCount; race++)
        {
            var skin = ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapList_prefab;
            var column = ResourcesManager.Instance.Instantiate(skin, Controls.Get("Content").Transform)!.AddComponent<HeroMapList>();
            column.CloseEvent += () => Close();
            column.Show(race);
        }
    }
}
