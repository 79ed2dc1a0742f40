using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.Game.Map;

/// <content>
/// The part about the state of a building: work on it, its level, its marks and flag, and the heroes and soldiers who are stationed there.
/// <para>
/// <see cref="MapData.FindBuilding"/> returns the cell where a building was put down. Usually, this cell has the building's data. While the building
/// is lifted, the cell is empty, and <see cref="MapData.GetLiftedBuilding"/> returns the data. Small buildings are listed at the building below them.
/// </para>
/// </content>
public sealed partial class MapView
{
    /// <summary>The state of a building that is being built or upgraded. It has scaffolding.</summary>
    private const short _underConstruction = 1;

    /// <summary>Shows or hides the mark of a building that can be upgraded.</summary>
    public void SetLevelUI(int severID, bool showBool)
    {
        if (_mapData.FindBuilding(severID) is not { } cell)
        {
            return;
        }
        var isInGrid = cell.SeverID == severID;
        if (isInGrid)
        {
            _mapData.SetLevelUp(cell.posX, cell.posY, showBool);
        }
        else if (_mapData.GetLiftedBuilding(severID) is { } liftedBuilding)
        {
            liftedBuilding.levelUpStatue = showBool;
        }
        if (FindObject(severID) is var model && model != null)
        {
            _buildings.SetLevelUpMark(model, showBool);
        }
    }

    /// <summary>Raises or lowers the flag of a hero camp. While the island isn't shown, only stores the flag's state.</summary>
    /// <param name="form">0 to lower the flag, any other value to raise it.</param>
    public void SetFlagForm(int serverId, int form)
    {
        if (IsOpen)
        {
            UnFightDistancent(); // hides the range of a selected building
            _buildings.SetFlagForm(serverId, form, mapObj!);
        }
        else if (_mapData.FindBuilding(serverId) is { } cell)
        {
            _mapData.SetForm(cell.posX, cell.posY, form);
        }
    }

    /// <summary>
    /// Stations a hero in a building, and returns the building's id. If a hero or soldiers are already there, call <see cref="DelHero"/> first, or their
    /// figures stay.
    /// </summary>
    /// <param name="ServerId">Id of the building.</param>
    /// <param name="PosX">Not used.</param>
    /// <param name="PosY">Not used.</param>
    public int AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
        _figures.AddHero(ServerId, HeroId);
        return ServerId;
    }

    /// <inheritdoc cref="HomeFigures.StationHeroesWithoutArrivalEffect"/>
    public void StationHeroesWithoutArrivalEffect(Action stationHeroes) => _figures.StationHeroesWithoutArrivalEffect(stationHeroes);

    /// <summary>Stations another hero in a building, beside the heroes who are already there. Returns the building's id.</summary>
    /// <param name="x">Column of the building's first cell.</param>
    /// <param name="y">Row of the building's first cell.</param>
    public int AddHero1(int ServerId, int HeroId, int x, int y)
    {
        _figures.Add(ServerId, HeroId, _mapData.GetInteriorGrid()[x, y], offset: Vector2.One);
        return ServerId;
    }

    /// <summary>Stations soldiers in a building, in place of its former hero or soldiers.</summary>
    /// <param name="PosX">Not used.</param>
    /// <param name="PosY">Not used.</param>
    /// <param name="num">Number of soldiers; 0 to only remove the former hero or soldiers.</param>
    public void AddSoldier(int ServerId, int SoldierId, short PosX, short PosY, int num) => _figures.AddSoldiers(ServerId, SoldierId, num);

    /// <summary>Removes the hero or the soldiers from a building, given by its id.</summary>
    public void DelHero(int ServerId) => _figures.Remove(ServerId);

    private void On_SMT_RefreshBuildingInfo(BuildingData? data)
    {
        if (data is { } building && _mapData.FindBuilding(building.IndexId) is { } cell)
        {
            RefreshBuilding(cell, building.IndexId, building.BuildingId, building.Level, isUnderConstruction: building.EndTime > 0);
        }
    }

    /// <summary>Updates a building after work on it has begun or ended.</summary>
    private void RefreshBuilding(MapGridData cell, int severId, int buildingId, short level, bool isUnderConstruction)
    {
        TipPosDicClera(); // clears the cached positions of tips, because they may move
        var model = IsOpen ? FindObject(severId) : null;
        var hasSmallBuildingRisen = false;
        if (IsSmall(buildingId))
        {
            hasSmallBuildingRisen = UpdateSmallRecord(cell, severId, level);
        }
        else
        {
            UpdateRecord(cell, severId, level, isUnderConstruction);
        }
        if (!isUnderConstruction && severId == BaseGrid.CoreId)
        {
            SetMapSize(); // the island grows with the core
        }
        if (model == null)
        {
            return;
        }
        if (!isUnderConstruction)
        {
            EndWork(model, buildingId, hasSmallBuildingRisen);
            _buildings.contrastBuilding(model, buildingId, level); // shows the look of the new level
        }
        else if (!IsSmall(buildingId))
        {
            _buildings.addMoveEffect2(model); // puts up the scaffolding
            SoundController.singleton.PlaySound(_constructionSound, model);
        }
    }

    /// <summary>
    /// Removes the scaffolding of a finished building, if there is any, and celebrates. If a screen covers the island, the building's effect is shown when
    /// the screen has closed.
    /// </summary>
    /// <param name="hasSmallBuildingRisen">Whether this is a small building with a new level. Small buildings have no scaffolding.</param>
    private void EndWork(SceneObject building, int buildingId, bool hasSmallBuildingRisen)
    {
        const int finishedSound = 1035;
        if (!hasSmallBuildingRisen && building.Transform.Find(BuildingParts.Scaffolding) == null)
        {
            return;
        }
        _buildings.EndWork(building, buildingId);
        SoundController.singleton.PlaySound(finishedSound, source: null);
        if (UIMgr.instance.HasPanel() && building.Transform.Find(BuildingParts.FinishEffect) is var effect && effect != null)
        {
            effect.Owner.SetActive(false);
            StartRoutine(ShowWhenUncovered(effect.Owner));
        }
    }

    private static IEnumerator ShowWhenUncovered(SceneObject effect)
    {
        while (UIMgr.instance.HasPanel())
        {
            yield return null;
        }
        if (effect != null)
        {
            effect.SetActive(true);
        }
    }

    /// <summary>Stores a small building's level, also while the building is lifted. Returns whether the level has risen.</summary>
    private bool UpdateSmallRecord(MapGridData cell, int severId, short level)
    {
        if (_mapData.GetTypebuildingInfo(cell.posX, cell.posY) is { } small && small.SeverID == severId)
        {
            _mapData.interiorGrid.RemoveSmallBuilding(severId);
            _mapData.interiorGrid.AddSmallBuilding(small with { Level = level });
            return level > small.Level;
        }
        if (_mapData.GetLiftedBuilding(severId) is { } liftedBuilding)
        {
            liftedBuilding.level = level;
        }
        return false;
    }

    /// <summary>Stores the level of a building in the grid, and whether it is being worked on.</summary>
    private void UpdateRecord(MapGridData cell, int severId, short level, bool isUnderConstruction)
    {
        var state = isUnderConstruction ? _underConstruction : (short)0;
        _mapData.SetState(cell.posX, cell.posY, state);
        if (_mapData.GetLiftedBuilding(severId) is { } liftedBuilding)
        {
            liftedBuilding.statue = state;
        }
        if (!isUnderConstruction)
        {
            _mapData.SetBuildingLevel(severId, cell.posX, cell.posY, level); // also updates a lifted building
        }
    }
}
