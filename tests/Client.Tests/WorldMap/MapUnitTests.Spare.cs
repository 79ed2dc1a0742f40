using Vantor.Render;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Tests.WorldMap;

/// <content>Tests of spare code, which the game doesn't use yet.</content>
public sealed partial class MapUnitTests
{
    [Fact]
    public void Units_are_found_by_their_current_cell()
    {
        // The positions are cells, counted from the middle of the screen.
        var layout = Layer.unitLayoutInfo;
        Add(new LordGuardMonsterData { id = 7, npcId = _crab, lordId = 1 }, (0, 2));
        Add(new LordGuardMonsterData { id = 8, npcId = _crab, lordId = 1 }, (0, 2));
        Add(new LordGuardMonsterData { id = 9, npcId = _crab, lordId = 1 }, (3, 2));
        Assert.Equal([7ul, 8], layout.GetDict(EUnitType.LordGuardMonster)![_middle + (0, 2)]);
        Assert.Equal([7ul, 8, 9], layout.lordMonsterMap[1]);

        // Unit 7 moves by itself, and the server reports unit 8 at a new position.
        Layer.GetUnitLogic(EUnitType.LordGuardMonster, 7)!.SetPosition(Map.GetCellCenterClientWorldPosByCellPos(_middle + (1, 2)));
        Add(new LordGuardMonsterData { id = 8, npcId = _crab, lordId = 1 }, (1, 3));
        Assert.Equal(
            [(7ul, _middle + (1, 2)), (8ul, _middle + (1, 3)), (9ul, _middle + (3, 2))],
            layout.GetDict(EUnitType.LordGuardMonster)!.Select(static cell => (cell.Value.Single(), cell.Key)).Order());

        // After unit 7 is removed, its updates are ignored.
        Layer.RemoveUnitLogic(EUnitType.LordGuardMonster, 7);
        layout.RefreshLayoutInfo(new LordGuardMonsterData { id = 7, lordId = 2, cellPos = _middle });
        Assert.Equal<ulong>([8, 9], layout.GetDict(EUnitType.LordGuardMonster)!.Values.SelectMany(static units => units).Order());
        Assert.Equal([8ul, 9], layout.lordMonsterMap[1]);
        Assert.False(layout.lordMonsterMap.ContainsKey(2));
    }

    [Fact]
    public void Units_are_found_inside_and_outside_of_an_area()
    {
        var layout = Layer.unitLayoutInfo;
        Add(new LordGuardMonsterData { id = 7, npcId = _crab, lordId = 1 }, (1, 2));
        Add(new LordGuardMonsterData { id = 8, npcId = _crab, lordId = 1 }, (1, 3));
        Add(new LordGuardMonsterData { id = 9, npcId = _crab, lordId = 1 }, (3, 2));
        Assert.Equal<ulong>([7, 8], Find(layout.GetUnitsInRange, (0, 0), (1, 3)));
        Assert.Equal<ulong>([9], Find(layout.GetUnitsExcludeInRange, (0, 0), (1, 3)));

        // This area is a line. GetUnitsInRange finds the units on the line, but GetUnitsExcludeInRange returns all units.
        Assert.Equal<ulong>([7, 9], Find(layout.GetUnitsInRange, (1, 2), (3, 2)));
        Assert.Equal<ulong>([7, 8, 9], Find(layout.GetUnitsExcludeInRange, (1, 2), (3, 2)));

        IEnumerable<ulong> Find(Action<EUnitType, Vector2Int, Vector2Int, List<ulong>> search, Vector2Int low, Vector2Int high)
        {
            List<ulong> found = [];
            search(EUnitType.LordGuardMonster, _middle + low, _middle + high, found);
            return found.Order();
        }
    }

    [Fact]
    public void Selected_unit_has_an_outline()
    {
        Add(new NormalMonsterData { id = 7, npcId = _crab }, (0, 2));
        _game.Until(() => IsUnitShown(EUnitType.NormalMonster, 7));
        var view = Layer.view.GetUnitView(EUnitType.NormalMonster, 7)!;
        Assert.Null(Camera.Main!.GetComponent<DrawOutlinePostEffect>()); // created with the first selection
        view.SetHighlightState(true);
        var outline = Camera.Main!.GetComponent<DrawOutlinePostEffect>()!;
        Assert.True(outline.Enabled);
        view.SetHighlightState(false);
        Assert.False(outline.Enabled);
        view.SetHighlightState(true);
        Layer.RemoveUnitLogic(EUnitType.NormalMonster, 7);
        Assert.False(outline.Enabled);
    }

    /// <summary>The NPC is already in the middle of its path when the march begins.</summary>
    [Fact]
    public void Npc_marches_to_the_position_from_the_server()
    {
        Add(new SiegeNpcData { id = 7, npcId = _crab, hp = 5 }, (0, 2));
        var npc = (SiegeNpcLogic)Layer.GetUnitLogic(EUnitType.SiegeNpc, 7)!;
        var start = npc.data.worldPos;
        var (from, to) = (Map.GetServerWorldPosByClientWorldPos(start - new Vector3(200, 0, 0)), Map.GetServerWorldPosByClientWorldPos(start + new Vector3(200, 0, 0)));
        npc.BeginMoveFollowPath(new PathData { unitId = 7, endTime = 2000, points = [from, to], attachment = new(EPathSource.Server, value: 0) }); // a distance of 400 in 2000 milliseconds
        _game.Pass(0.5);
        Assert.Equal(100, npc.data.worldPos.X - start.X, 20f);
        npc.NotifyMoveEnd(to); // the server reports that the march is over
        _game.Pass(1);
        Assert.Equal(200, npc.data.worldPos.X - start.X, 5f);
    }
}
