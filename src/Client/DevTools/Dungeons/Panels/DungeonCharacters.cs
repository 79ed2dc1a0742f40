namespace Vantor.DevTools.Dungeons;

/// <summary>Assigns heroes and soldiers to the slots of a plot (a building with the ground below it), and removes them.</summary>
internal static class DungeonCharacters
{
    // The types of characters.

    /// <summary>The type of heroes in the table of heroes. In a dungeon, they have the type <see cref="Guard"/>.</summary>
    public const int Hero = 1;

    /// <summary>In the table of heroes, the type of monsters. In a dungeon, the type of both heroes and monsters.</summary>
    public const int Guard = 3;
    public const int Soldier = 4;

    // New heroes and soldiers get a random id from this range.
    private const int _firstId = 300;
    private const int _endOfIds = 500;

    /// <summary>Puts a hero or soldier into a slot. Removes the character who is there.</summary>
    /// <param name="character">Id in the table of heroes, which also contains the soldiers; below 1 to leave the slot empty.</param>
    public static void Assign(GarrisonData slot, int character)
    {
        var finished = new FinishedEvent();
        finished.Add(results =>
        {
            var next = results is [DungeonToolCharacter created] ? created : null; // the command reports null if it has created nobody
            var isChanged = slot.character != null || next != null;
            if (isChanged)
            {
                Replace(slot, next);
            }
            if (isChanged || slot.IsSoldier) // a soldier's slot always counts as changed, even if it stays empty
            {
                Center.singleton.Controller.ExecuteCommandAsync<Command_EditorChanged>(true); // true: there are changes to save
            }
        });
        Center.singleton.Controller.ExecuteCommand<Command_CreateCharacter>(character < 1 ? null : CreateInfo(slot, character), finished);
    }

    private static DungeonCharacterInfo CreateInfo(GarrisonData slot, int character)
    {
        var (x, y) = Panel_GarrisonList.CellOf(slot.position);
        var id = Utility.GetRandomID(_firstId, _endOfIds);
        while (slot.parentBuilding.characterDic.ContainsKey(id))
        {
            id = Utility.GetRandomID(_firstId, _endOfIds);
        }
        var typeInSlot = slot.types[^1]; // Soldier in the slot for soldiers, Guard in all others
        return new() { Id = id, CharacterID = character, Type = typeInSlot, PosX = x, PosY = y, HeroMapLv = 1 };
    }

    /// <summary>Removes the character in a slot and puts another one there. Null leaves the slot empty.</summary>
    private static void Replace(GarrisonData slot, DungeonToolCharacter? next)
    {
        var plot = slot.parentBuilding;
        var former = slot.character;
        if (former != null)
        {
            if (!slot.IsSoldier) // the plot's lists of characters contain no soldiers, but possibly a hero with the same id
            {
                plot.characterDic.Remove(former.ID);
                plot.dungeonBuildingInfo.characters.Remove(former.dungeonCharacterInfo);
            }
            former.Dispose();
        }
        slot.character = next;
        if (next != null)
        {
            next.ParentID = plot.ID;
            next.Transform.Position = slot.position;
            next.Transform.SetParent(plot.Transform);
        }
        if (slot.IsSoldier)
        {
            plot.SoldierCharacter = next;
            plot.dungeonBuildingInfo.soldier = next == null ? null : next.dungeonCharacterInfo;
        }
        else if (next != null)
        {
            plot.characterDic.Add(next.ID, next);
            plot.dungeonBuildingInfo.characters.Add(next.dungeonCharacterInfo);
        }
    }
}
