using Vantor.Game.Map;

namespace Vantor.DevTools.Dungeons;

/// <summary>
/// Creates a plot (a building with the ground below it) and selects it. The argument is the kind of building for a new plot, or the data of a plot that
/// the dungeon already has.
/// </summary>
public sealed class Command_CreatePlot : BaseCommand
{
    // New plots get a random id from this range. The core has the id 1.
    private const int _firstId = 2;
    private const int _endOfIds = 200;

    public override void Execute(object? _body)
    {
        if (Center.singleton.RetriveData<DungeonCache>() is not { dungeonInfo: { } dungeon } cache)
        {
            return;
        }
        var building = _body as DungeonBuildingInfo ?? (_body is BuildingBaseInfo kind ? SpawnBuildingInfo(kind, cache, dungeon) : null);
        if (building == null || cache.buildingDic.ContainsKey(building.Id))
        {
            return;
        }
        CheckHeroIds(building);
        Command_SelectPlot.Unmark(cache);
        var plot = SpawnBuildingPlotGO(building);
        if (plot == null)
        {
            return;
        }
        if (_body is BuildingBaseInfo)
        {
            dungeon.DungeonBuildingInfoList.Add(building);
        }
        cache.curEditBuildingInfo = plot;
        cache.buildingDic.Add(plot.ID, plot);
        CreateGarrison(plot);
        Command_SelectPlot.Show(plot);
        Center.singleton.Controller.ExecuteCommandAsync<Command_EditorChanged>();
        MessageBroker.Default.Publish(new MessageEnum.OnRefreshDungeonInfo());
    }

    /// <summary>Creates the data of a new plot; null if no room or no id is left.</summary>
    private static DungeonBuildingInfo? SpawnBuildingInfo(BuildingBaseInfo kind, DungeonCache cache, DungeonInfo dungeon)
    {
        var isCore = dungeon.DungeonBuildingInfoList.Count == 0;
        var position = isCore ? new Vector2(BaseGrid.CoreFirstCell) : DungeonEditor.GetPlacePos(new(kind.Width, kind.Height));
        var freeIds = Enumerable.Range(_firstId, _endOfIds - _firstId).Where(id => !cache.buildingDic.ContainsKey(id)).ToArray();
        if (!isCore && (freeIds.Length == 0 || !DungeonEditor.IsConnectToCore(position, new(kind.Width, kind.Height))))
        {
            Log.Warning($"There is no room for another building {kind.Id}.");
            return null;
        }
        return new DungeonBuildingInfo
        {
            Id = isCore ? DungeonEditor.CorePlotId : freeIds[Utility.GetRandomID(0, freeIds.Length)],
            BuildingName = Text(kind.NameId),
            BuildingID = kind.Id,
            Type = 1, // a plot for a building
            PosX = (int)position.X,
            PosY = (int)position.Y,
            Core = isCore ? 1 : 0,
        };
    }

    /// <summary>Throws an exception if two heroes of the plot have the same id.</summary>
    private static void CheckHeroIds(DungeonBuildingInfo building)
    {
        if (building.characters.GroupBy(static hero => hero.Id).FirstOrDefault(static same => same.Count() > 1) is { } repeated)
        {
            throw new InvalidOperationException($"英雄ID：{repeated.Key} 重复"); // "The hero id occurs twice."
        }
    }

    private static DungeonToolBuilding? SpawnBuildingPlotGO(DungeonBuildingInfo building)
    {
        var level = (short)Math.Max(building.BuildingLevel - 1, 0); // dungeons count levels from 1, buildings from 0
        var plotObject = MapFight.GetInstance().addUnit(userId: 0, building.Id, building.BuildingID, (short)building.PosX, (short)building.PosY, level, E_Entity.Build, E_PlotSize.E_None, existing: null);
        if (plotObject == null)
        {
            return null;
        }
        var plot = plotObject.AddComponent<DungeonToolBuilding>();
        plot.ID = building.Id;
        plot.dungeonBuildingInfo = building;
        return plot;
    }

    private static void CreateGarrison(DungeonToolBuilding plot)
    {
        Create(plot.dungeonBuildingInfo.soldier, soldier => plot.SoldierCharacter = soldier);
        foreach (var hero in plot.dungeonBuildingInfo.characters)
        {
            Create(hero, character => plot.characterDic.Add(character.ID, character));
        }

        void Create(DungeonCharacterInfo? info, Action<DungeonToolCharacter> store)
        {
            var finished = new FinishedEvent();
            finished.Add(results =>
            {
                if (results is [DungeonToolCharacter character])
                {
                    character.ParentID = plot.ID;
                    character.Transform.Position -= new Vector3(BaseGrid.CellSize, 0, BaseGrid.CellSize); // Command_CreateCharacter has added one cell
                    character.Transform.SetParent(plot.Transform);
                    store(character);
                }
            });
            Center.singleton.Controller.ExecuteCommand<Command_CreateCharacter>(info, finished);
        }
    }
}

/// <summary>Selects a plot. Without a plot, clears the selection.</summary>
public sealed class Command_SelectPlot : BaseCommand
{
    public override void Execute(object? _body)
    {
        if (Center.singleton.RetriveData<DungeonCache>() is not { } cache)
        {
            return;
        }
        Unmark(cache);
        cache.curEditBuildingInfo = _body as DungeonToolBuilding;
        if (cache.curEditBuildingInfo != null)
        {
            Show(cache.curEditBuildingInfo);
        }
    }

    /// <summary>Removes the outline of the selected plot. <see cref="Panel_PlotInfo"/> has added it, when the plot was selected.</summary>
    internal static void Unmark(DungeonCache cache)
    {
        if (cache.curEditBuildingInfo != null)
        {
            cache.curEditBuildingInfo.Owner.SetLayerRecursively(Layers.Number(DungeonEditor.PlotLayer));
        }
    }

    /// <summary>Opens the panel of a plot and moves the camera there.</summary>
    internal static void Show(DungeonToolBuilding plot)
    {
        Center.singleton.View.OpenPanel(DungeonEditor.Panel_PlotInfo);
        MessageBroker.Default.Publish(plot);
        var camera = Camera.Main!.Transform;
        camera.Position = plot.Transform.Position with { Y = camera.Position.Y };
    }
}

/// <summary>Removes a plot with everything on it from the dungeon.</summary>
public sealed class Command_DeletePlot : BaseCommand
{
    public override void Execute(object? _body)
    {
        if (Center.singleton.RetriveData<DungeonCache>() is not { } cache || _body is not DungeonToolBuilding plot || plot == null)
        {
            return;
        }
        var building = plot.dungeonBuildingInfo;
        MapData.GetInstance().BuildingReset((short)building.PosX, (short)building.PosY, DungeonEditor.GetBuildingSize(building));
        cache.buildingDic.Remove(plot.ID);
        cache.dungeonInfo?.DungeonBuildingInfoList.Remove(building);
        cache.curEditBuildingInfo = cache.curEditBuildingInfo == plot ? null : cache.curEditBuildingInfo;
        plot.Dispose();
        Center.singleton.View.ClosePanel(DungeonEditor.Panel_PlotInfo);
        Center.singleton.Controller.ExecuteCommandAsync<Command_EditorChanged>();
        MessageBroker.Default.Publish(new MessageEnum.OnRefreshDungeonInfo());
    }
}
