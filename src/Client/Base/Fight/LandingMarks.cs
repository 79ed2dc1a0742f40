using Vantor.Battle;

namespace Vantor.Game.Map;

/// <summary>
/// Highlights the field while a hero's card is selected: light on the cells where the hero can land,
/// and marks where it can't. The marks are taken from the enemy's buildings.
/// </summary>
internal sealed class LandingMarks
{
    private const string _mark = "IsCreateGD";

    private const float _overGround = 0.12f;

    private static readonly AssetInfo _lightPrefab = new("effects.vantor_ab", "LandingLight.prefab");

    /// <summary>Parent of the marks of all plots.</summary>
    private SceneObject? colorPlacePanel;
    private SceneObject? _light;

    /// <summary>Id of the hero whose card is selected; 0 for none.</summary>
    private int selectid;

    public void Forget()
    {
        selectid = 0;
        HideGround();
    }

    public void OnHeroCard(BattleMessageEnum.OnHeroCardOperate message)
    {
        selectid = message.select ? message.tableId : selectid;
        if (selectid != 0 && selectid == message.tableId && colorPlacePanel != null)
        {
            colorPlacePanel.SetActive(message.select);
            HideGround();
            if (message.select)
            {
                ShowGround();
            }
        }
    }

    /// <summary>Updates the light after a plot has got a new owner.</summary>
    public void Renew()
    {
        if (_light != null)
        {
            HideGround();
            ShowGround();
        }
    }

    /// <param name="way">Offset to the building's final position, if it is still moving there.</param>
    public void Take(Transform building, int markID, Vector3 way = default)
    {
        if (colorPlacePanel == null)
        {
            var home = building.Parent;
            colorPlacePanel = new SceneObject("colorPlacePanel", new Transform(), home == null ? null : home.Parent); // a sibling of the islands
            colorPlacePanel.SetActive(false);
        }
        if (building.Find(_mark) is var mark && mark != null)
        {
            mark.Owner.Name = markID.ToString();
            mark.Owner.SetActive(true);
            mark.SetParent(colorPlacePanel.Transform);
        }
        colorPlacePanel.Transform.Find(markID.ToString()).Tell(taken => taken.Position += way);
    }

    public void Remove(int markID)
    {
        if (colorPlacePanel != null)
        {
            colorPlacePanel.Transform.Find(markID.ToString()).Tell(static mark => EngineObject.Destroy(mark.Owner));
        }
    }

    public void Clear()
    {
        HideGround();
        EngineObject.Destroy(colorPlacePanel);
        colorPlacePanel = null;
    }

    private void ShowGround()
    {
        _light = ResourcesManager.Instance.Instantiate(_lightPrefab);
        var look = _light == null ? null : _light.GetComponentInChildren<MeshRenderer>();
        if (look == null)
        {
            return;
        }
        look.Enabled = false;
        var lit = _light!.AddComponent<MeshCopies>();
        lit.Mesh = look.Mesh;
        lit.SharedMaterial = look.SharedMaterial;
        lit.CastsShadow = false;
        var own = PlayerSys.OwnId;
        foreach (var cell in MapData.GetInstance().GetFightGrid())
        {
            if (MapData.CheckGridValid(cell, own))
            {
                lit.SetPlace(lit.Count++, Matrix4x4.CreateTranslation(MapData.MiddleOf(cell) with { Y = _overGround }));
            }
        }
    }

    private void HideGround()
    {
        EngineObject.Destroy(_light);
        _light = null;
    }
}
