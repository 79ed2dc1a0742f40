using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Benchmarks;

/// <summary>Islands of other players on the world map, around the centre of the screen.</summary>
internal sealed class Islands
{
    private const ulong _firstUserId = 900_000;
    private const int _islandsInRow = 4;

    private readonly Vector3[] _positions;

    public Islands(int count)
    {
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        _positions = [.. Enumerable.Range(0, count).Select(i => middle + new Vector3(((i % _islandsInRow) - 1.5f) * 300, 0, ((i / _islandsInRow) - 1) * 250))];
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    /// <summary>Shows the first <paramref name="count"/> islands, and removes the others.</summary>
    public void Show(int count)
    {
        const int offline = -1; // both coordinates of a player who has left the map
        for (var i = 0; i < _positions.Length; i++)
        {
            var position = Map.GetServerWorldPosByClientWorldPos(_positions[i]);
            MainMapSys.GetInstance().CommonAddRoleToWorldMap(new()
            {
                Info = new()
                {
                    BaseInfo = new() { UserId = _firstUserId + (ulong)i },
                    CoreLvl = 4,
                    StayPoint = new ST_WORLD_POINT { X = i < count ? position.x : offline, Y = i < count ? position.y : offline },
                },
            });
        }
    }
}
