using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Game.Role;

namespace Vantor.Game.Map;

/// <summary>Shows heroes and soldiers on the buildings where they are stationed.</summary>
internal sealed class HomeFigures(MapView view)
{
    /// <summary>Asset number of the effect with which a hero appears.</summary>
    private const int _arrivalEffect = 2137;
    private const float _arrivalEffectSeconds = 3.2f;

    // Ids of soldiers. Heroes have other ids.
    private const int _firstSoldier = 60001;
    private const int _lastSoldier = 69999;

    /// <summary>Position of a hero on a building, as the offset for <see cref="Add"/>.</summary>
    private static readonly Vector2 _heroOffset = Vector2.One;

    /// <summary>Whether heroes appear in empty buildings without sound and effect. True until <see cref="Remove"/> is first called.</summary>
    private bool isLoadHero = true;

    private static MapData Data => MapData.GetInstance();

    private static HeroController Heroes => HeroController.GetInstance();

    /// <summary>Makes heroes appear without sound and effect until <see cref="Remove"/> is called. Must be called when the island opens.</summary>
    public void Begin() => isLoadHero = true;

    /// <summary>Runs an action that stations heroes in empty buildings. They appear without sound and effect.</summary>
    public void StationHeroesWithoutArrivalEffect(Action stationHeroes)
    {
        var wasLoading = isLoadHero;
        isLoadHero = true;
        stationHeroes();
        isLoadHero = wasLoading;
    }

    /// <summary>
    /// Stations a hero in a building, and shows the hero there. If another hero is stationed there, call <see cref="Remove"/> first, or the former hero's
    /// figure stays.
    /// </summary>
    /// <param name="serverId">Id of the building.</param>
    public void AddHero(int serverId, int heroId)
    {
        var isBuildingHeld = BuildingMove.GetInstance().GetIsMove();
        view.DownMoveBuilding(); // puts down the building that the player holds, which may be this one
        if (isBuildingHeld)
        {
            BuildingMove.GetInstance().Deselect(); // closes its buttons, which would otherwise cover those of the main screen
        }
        if (Data.FindBuilding(serverId) is not { } building)
        {
            return;
        }
        var isEmpty = building.ArmySeverID is -1 or 0; // if a hero or soldiers are stationed there, ArmySeverID is the building's id
        var isQuiet = isEmpty && isLoadHero; // without sound and effect
        Data.CloseHeroInfo(building.posX, building.posY); // removes a former hero from the grid
        foreach (var figureId in HeroController.GetFigureIds(heroId))
        {
            var parent = Add(serverId, figureId, building, _heroOffset);
            if (parent != null && !isQuiet)
            {
                PlayArrival(heroId, figureId, parent);
            }
        }
    }

    /// <summary>Lines up soldiers on two sides of a building, in place of its former hero or soldiers.</summary>
    public void AddSoldiers(int serverId, int soldierId, int count)
    {
        view.DownMoveBuilding();
        if (Data.FindBuilding(serverId) is not { } building)
        {
            return;
        }
        if (view.IsOpen && building.ArmySeverID != -1)
        {
            Heroes.DelHero(building.ArmySeverID, view.BuildingsRoot!, MapView.GridView); // removes the former figures, if there are any
        }
        Data.CloseHeroInfo(building.posX, building.posY);
        // Offsets for Add, in cells.
        const int spacing = 2;
        const int lastCell = 6;
        var column = 0;
        var row = lastCell;
        for (var i = 0; i < count; i++)
        {
            Add(serverId, soldierId, building, new Vector2(column, row));
            if (column < lastCell)
            {
                column += spacing; // along the first side
            }
            else
            {
                row -= spacing; // then along the second side
            }
        }
    }

    /// <summary>Removes the hero or the soldiers from a building.</summary>
    public void Remove(int serverId)
    {
        Log.Info("DelHero   hero");
        if (!view.IsOpen)
        {
            Heroes.DelHeroNoGameObject(serverId);
            return;
        }
        isLoadHero = false; // from now on, all heroes appear with sound and effect
        Heroes.DelHero(serverId, view.BuildingsRoot!, MapView.GridView);
    }

    /// <summary>Shows the heroes or soldiers that the grid lists for a building.</summary>
    public void Show(MapGridData building)
    {
        var serverId = building.ArmySeverID; // the id of the building, if there are heroes or soldiers
        var heroes = building.heroID;
        Data.CloseHeroInfo(building.posX, building.posY); // empties the list in the grid; each added figure is listed there again
        if (heroes.Length > 0 && heroes[0] is >= _firstSoldier and <= _lastSoldier)
        {
            AddSoldiers(serverId, heroes[0], heroes.Length);
            return;
        }
        foreach (var hero in heroes)
        {
            Add(serverId, hero, building, _heroOffset);
        }
    }

    /// <summary>Adds a figure to a building, and returns the parent of the figure. While the island is closed, only updates the grid, and returns null.</summary>
    /// <param name="heroId">Id of the hero or soldier.</param>
    /// <param name="offset">Position of the figure, in cells from the point (x + 1, y + 1), where (x, y) is the building's first cell.</param>
    public Transform? Add(int serverId, int heroId, MapGridData building, Vector2 offset)
    {
        if (view.IsOpen)
        {
            return Heroes.AddHero(serverId, heroId, building.posX, building.posY, offset, view.BuildingsRoot!, MapView.GridView);
        }
        Heroes.AddHeroNoGameObject(serverId, heroId, building.posX, building.posY);
        return null;
    }

    /// <summary>Plays a hero's voice, and shows the effect of an arrival at the hero's figure.</summary>
    private void PlayArrival(int heroId, int figureId, Transform parent)
    {
        if (SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId) is { } hero)
        {
            SoundController.singleton.PlaySound(hero.Voice, parent.Owner);
        }
        var figure = parent.Find($"Hero{figureId}");
        if (figure == null)
        {
            return;
        }
        var effect = ResourcesMgr.GetGrid(_arrivalEffect, figure); // creates the effect
        effect.Transform.LocalPosition = Vector3.Zero;
        view.StartRoutine(Deseffect(effect)); // removes the effect later
    }

    /// <summary>Removes the effect after it has been shown.</summary>
    private static IEnumerator Deseffect(SceneObject effect)
    {
        yield return Wait.Seconds(_arrivalEffectSeconds);
        EngineObject.Destroy(effect);
    }
}
