using Vantor.Game.Map;

namespace Vantor.DevTools.Dungeons;

// A dungeon is an island that players attack. In this editor, a plot is a building with the ground below it.

/// <summary>Creates a dungeon and opens it. The argument is an <see cref="EditType"/>.</summary>
public sealed class Command_CreateDungeon : BaseCommand
{
    // New dungeons get a random id from this range.
    private const int _firstId = 10000;
    private const int _endOfIds = 20000;

    public override void Execute(object? _body)
    {
        const int ruins = 21; // the building on which the hero stands, in dungeons with a hero instead of a core
        Center.singleton.View.ClosePanel(DungeonEditor.Panel_NewDungeon);
        var editType = (EditType)_body!;
        if (editType is EditType.EmptyTemplate or EditType.CoreBuildingTemplate or EditType.CoreCharacterTemplate)
        {
            CreateDungeon(editType);
        }
        if (editType is EditType.CoreBuildingTemplate or EditType.CoreCharacterTemplate)
        {
            var core = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(editType == EditType.CoreCharacterTemplate ? ruins : DungeonEditor.CoreKind);
            Center.singleton.Controller.ExecuteCommand<Command_CreatePlot>(core);
        }
        OpenPanels();
        MessageBroker.Default.Publish(new MessageEnum.EnterDungeon());
    }

    /// <summary>Opens the panels for the current dungeon.</summary>
    internal static void OpenPanels()
    {
        foreach (var panel in new[] { DungeonEditor.Panel_PlotEditor, DungeonEditor.Panel_DungeonInfo, DungeonEditor.Panel_PlotList })
        {
            Center.singleton.View.OpenPanel(panel);
        }
    }

    private static void CreateDungeon(EditType _editType)
    {
        const int threeMinutes = 180_000;
        var table = Center.singleton.RetriveData<FileData>()!.m_DungeonInfo;
        var id = Utility.GetRandomID(_firstId, _endOfIds);
        while (table.EnsureDungeonInfo(id, out _)) // another dungeon has this id
        {
            id = Utility.GetRandomID(_firstId, _endOfIds);
        }
        var cache = Center.singleton.RegisterData<DungeonCache>(_override: true); // despite its name, true keeps an existing cache
        cache.editType = _editType;
        cache.newId = 0; // the dungeon keeps its id when it is saved
        cache.dungeonInfo = new DungeonInfo { Id = id, Name = "", LimitTime = threeMinutes };
    }
}

/// <summary>
/// Opens a dungeon of the table. The argument is its <see cref="DungeonInfo"/>. Changes to its plots take effect in the table at once; added and
/// removed plots only when the dungeon is saved.
/// </summary>
public sealed class Command_OpenDungeon : BaseCommand
{
    public override void Execute(object? _body)
    {
        var cache = Center.singleton.RegisterData<DungeonCache>(_override: true); // despite its name, true keeps an existing cache
        cache.dungeonInfo = new DungeonInfo();
        cache.dungeonInfo.CopyFrom((DungeonInfo)_body!);
        cache.newId = 0;
        foreach (var building in cache.dungeonInfo.DungeonBuildingInfoList.ToArray())
        {
            Center.singleton.Controller.ExecuteCommand<Command_CreatePlot>(building);
        }
        cache.editType = EditType.OpenFile;
        Command_CreateDungeon.OpenPanels();
        Center.singleton.Controller.ExecuteCommandAsync<Command_EditorChanged>(false); // nothing has changed yet
        MessageBroker.Default.Publish(new MessageEnum.EnterDungeon());
    }
}

/// <summary>Closes the dungeon without saving it.</summary>
public sealed class Command_ResetDungeon : BaseCommand
{
    public override void Execute(object? _body)
    {
        if (Center.singleton.RetriveData<DungeonCache>() is { } cache)
        {
            cache.curEditBuildingInfo = null;
            foreach (var plot in cache.buildingDic.Values.ToArray())
            {
                Center.singleton.Controller.ExecuteCommand<Command_DeletePlot>(plot);
            }
            cache.buildingDic.Clear();
            cache.dungeonInfo = null;
        }
        Center.singleton.Controller.ExecuteCommandAsync<Command_EditorChanged>(false); // there is nothing to save any more
        foreach (var panel in new[]
        {
            DungeonEditor.Panel_PlotList, DungeonEditor.Panel_DungeonInfo, DungeonEditor.Panel_CharacterList, DungeonEditor.Panel_NewDungeon, DungeonEditor.Panel_PlotInfo,
        })
        {
            Center.singleton.View.ClosePanel(panel);
        }
    }
}

/// <summary>
/// Saves the dungeon in the table or deletes it there, depending on the argument: "Save" or "Delete". Only the export writes
/// the table to files.
/// </summary>
public sealed class Command_DungeonOp : BaseCommand
{
    /// <summary>The argument of <see cref="BaseCommand.OnFinished"/> after the dungeon was saved or deleted.</summary>
    public static readonly object?[] Done = [true];

    public override void Execute(object? _body)
    {
        var cache = Center.singleton.RetriveData<DungeonCache>();
        var table = Center.singleton.RetriveData<FileData>()!.m_DungeonInfo;
        if (cache?.dungeonInfo is not { } dungeon)
        {
            return;
        }
        if (_body is "Delete")
        {
            table.RemoveDungeronInfo(dungeon.Id);
            OnFinished.Invoke(Done);
        }
        else if (_body is "Save" && Save(cache, dungeon, table))
        {
            OnFinished.Invoke(Done);
        }
    }

    private static bool Save(DungeonCache cache, DungeonInfo dungeon, DungeonInfoMgr table)
    {
        if (dungeon.DungeonBuildingInfoList.Count == 0)
        {
            Log.Error("未存在核心建筑，不可保存"); // "Can't be saved without a core."
            return false;
        }
        var id = cache.newId >= 1 ? cache.newId : dungeon.Id;
        var row = cache.editType == EditType.OpenFile ? table.GetDungeonInfo(dungeon.Id) : null; // the dungeon's row in the table; null for a new dungeon
        if (table.EnsureDungeonInfo(id, out var rowWithId) && rowWithId != row) // another dungeon has this id
        {
            Log.Error("已存在该副本ID，请更改~"); // "This dungeon id is already used."
            return false;
        }
        foreach (var plot in dungeon.DungeonBuildingInfoList.Where(static plot => !DungeonEditor.IsConnection(MapData.GetInstance().interiorGrid.Cells[plot.PosX, plot.PosY])))
        {
            Log.Warning($"Plot {plot.Id} isn't connected to the core.");
        }
        row ??= new DungeonInfo();
        if (rowWithId == null) // the dungeon is new, or its id was changed
        {
            table.RemoveDungeronInfo(dungeon.Id);
            table.AddNewDungeonInfo(id, row);
        }
        dungeon.Id = id;
        row.CopyFrom(dungeon);
        cache.newId = 0;
        cache.editType = EditType.OpenFile;
        return true;
    }
}

/// <summary>Reports whether the dungeon has unsaved changes. The argument is false if there are none.</summary>
public sealed class Command_EditorChanged : BaseAsyncCommand
{
    public override global::System.Collections.IEnumerator Execute(object? _body)
    {
        MessageBroker.Default.Publish(new MessageEnum.EditorChanged(_body is not false));
        yield return null;
    }
}
