namespace Vantor.Tests.WorldMap;

/// <content>Tests of spare code.</content>
public sealed partial class MainMapTests
{
    /// <summary>"Fake" positions are those that the interface shows to the player.</summary>
    [Fact]
    public void Mini_map_positions_match_the_world_map()
    {
        var position = Map.GetUIFakePosByCurretnViewPos();
        var next = new Vector2Int(position.x + 3, position.y - 2);
        Map.LocateHomePosByFakeUIPos(next);
        _game.Pass(3);
        var found = Map.GetClientWorldPosByUIFakePos(next);
        Assert.Equal(next, Map.GetUIFakePosByClientWorldPos(found));
        Assert.Equal(80, Vector3.Distance(found, CameraTarget), 1f); // the centre of the screen is always 80 units in front of the camera's target

        var cell = Map.GetCellPosByCurretnViewPos();
        var (corner, far) = (Map.GetCellBeginClientWorldPosByCellPos(cell), Map.GetCellBeginClientWorldPosByCellPos(cell + (1, 1)));
        Assert.Equal(0, Vector3.Distance((corner + far) / 2, Map.GetCellCenterClientWorldPosByCellPos(cell)), 0.1f);
    }
}
