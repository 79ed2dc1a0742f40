using Vantor.Battle;
using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <summary>Highlights the field while a hero's card is selected: light where the hero can land, and red marks on other players' buildings.</summary>
internal sealed class LandingMarks
{
    /// <summary>Height of the light above the ground.</summary>
    private const float _lightHeight = 0.12f;

    private static readonly AssetInfo _lightPrefab = new("effects.vantor_ab", "LandingLight.prefab");

    /// <summary>Parent of the marks of all buildings.</summary>
    private SceneObject? colorPlacePanel;
    private SceneObject? _light;

    /// <summary>Id of the hero whose card was selected last; 0 if none was.</summary>
    private int selectid;

    /// <summary>Hides the light. Called when the view of the battle opens or closes. <see cref="Clear"/> removes the marks.</summary>
    public void Deselect()
    {
        selectid = 0;
        HideLight();
    }

    /// <summary>Shows the light and the marks when the player selects a hero's card, and hides them when the card is deselected.</summary>
    public void OnHeroCard(BattleMessageEnum.OnHeroCardOperate message)
    {
        selectid = message.select ? message.tableId : selectid;
        var isLastSelected = selectid != 0 && selectid == message.tableId;
        if (isLastSelected && colorPlacePanel != null)
        {
            colorPlacePanel.SetActive(message.select);
            HideLight();
            if (message.select)
            {
                ShowLight();
            }
        }
    }

    /// <summary>Updates the light, after the ground under a building has got another owner.</summary>
    public void UpdateLight()
    {
        if (_light != null)
        {
            HideLight();
            ShowLight();
        }
    }

    /// <summary>Moves the mark of a building to the common parent of all marks.</summary>
    /// <param name="carrier">The building or plot that has had the mark until now.</param>
    /// <param name="markID">Id of the building in the grid, for <see cref="RemoveMark"/>.</param>
    /// <param name="offset">Offset to the building's final position, if it is still moving there.</param>
    public void CollectMark(Transform carrier, int markID, Vector3 offset = default)
    {
        if (colorPlacePanel == null)
        {
            var island = carrier.Parent;
            colorPlacePanel = new SceneObject("colorPlacePanel", new Transform(), island == null ? null : island.Parent); // a sibling of the islands
            colorPlacePanel.SetActive(false);
        }
        if (carrier.Find(BuildingParts.LandingMark) is var mark && mark != null)
        {
            mark.Owner.Name = markID.ToString();
            mark.Owner.SetActive(true);
            mark.SetParent(colorPlacePanel.Transform);
        }
        colorPlacePanel.Transform.Find(markID.ToString()).IfThere(landingMark => landingMark.Position += offset);
    }

    /// <summary>Removes the mark of a building that was destroyed.</summary>
    /// <param name="markID">Id of the building in the grid.</param>
    public void RemoveMark(int markID)
    {
        if (colorPlacePanel != null)
        {
            colorPlacePanel.Transform.Find(markID.ToString()).IfThere(static mark => EngineObject.Destroy(mark.Owner));
        }
    }

    public void Clear()
    {
        HideLight();
        EngineObject.Destroy(colorPlacePanel);
        colorPlacePanel = null;
    }

    /// <summary>Shows a copy of the light on each cell where the player's heroes can land.</summary>
    private void ShowLight()
    {
        _light = ResourcesManager.Instance.Instantiate(_lightPrefab);
        var renderer = _light == null ? null : _light.GetComponentInChildren<MeshRenderer>();
        if (renderer == null)
        {
            return;
        }
        renderer.Enabled = false;
        var copies = _light!.AddComponent<MeshCopies>();
        copies.Mesh = renderer.Mesh;
        copies.SharedMaterial = renderer.SharedMaterial;
        copies.CastsShadow = false;
        var userId = PlayerSys.OwnId;
        foreach (var cell in MapData.GetInstance().GetFightGrid())
        {
            if (MapData.CheckGridValid(cell, userId))
            {
                copies.SetPlace(copies.Count++, Matrix4x4.CreateTranslation(MapData.MiddleOf(cell) with { Y = _lightHeight }));
            }
        }
    }

    private void HideLight()
    {
        EngineObject.Destroy(_light);
        _light = null;
    }
}
