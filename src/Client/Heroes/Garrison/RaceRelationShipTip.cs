using Vantor.Sys.Hero;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>All that a team can gain from its races, with what it gains now.</summary>
public sealed class RaceRelationShipTip : UIBase_Tips
{
    private const byte _frequent = 1;
    private const int _stars = 5;
    private const int _starsIcon = 100;
    private const int _starsText = 20306;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.RaceRelationShipTip_prefab;

    public void Show(RaceRelationShip team)
    {
        foreach (var level in HeroInfoMgr.GetRaceRelationshipInfo(_frequent)?.LevelList ?? [])
        {
            Add(level.Icon, Text(level.Desc1), Text(level.Desc2), level.Level == team.GetRelationId(_frequent));
        }
        Add(_starsIcon, Text(_starsText), "", team.GetBindCount(_stars) > 0);
        UITools.GetInstance().RefreshContentSizeFitter(SkinObject);
    }

    private void Add(int icon, string condition, string gain, bool isReached)
    {
        var skin = ABResourcesFolder.GetInstance().UI.Role.Garrision.Prefab.RaceRelationShipItem_prefab;
        var controls = ResourcesManager.Instance.Instantiate(skin, Controls.Get("Content").Transform, false)!.Controls();
        controls.Get("Btn_Synergy_Race").GetOrAddComponent<HeroRaceRelationCtrl>().Show(icon, isReached);
        controls.Get<Label>("Text_Desc1").Text = condition;
        controls.Get<Label>("Text_Desc2").Text = gain;
        controls.Get<Label>("Text_Desc2").Color = UITools.GetInstance().CreateColorByHex(isReached ? "#FADF12" : "#FFFFFF");
        controls.Get("Text_Desc2").SetActive(gain != "");
    }
}
