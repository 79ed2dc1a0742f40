/*
 * Shows one group of islands in either of two ways: as homes entered in the world map, or as bare
 * models. The constructor fixes the positions around the camera's target and builds a model for
 * each; Show then picks the way and the number by index. Show needs a loaded map.
 */
using System.Globalization;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Benchmarks;

/// <summary>Homes of strangers around the middle of the picture, and the same islands as models that nothing moves.</summary>
internal sealed class Homes
{
    private const ulong _firstId = 900_000;
    private const int _inRow = 4;

    private readonly Vector3[] _places;
    private readonly SceneObject[] _bare;

    public Homes(int count)
    {
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        // Rows of four, centred in x. Index 5 is column 1 of row 1: (1 - 1.5) * 300 = -150 in x,
        // and 0 in z.
        _places = [.. Enumerable.Range(0, count).Select(i => middle + new Vector3(((i % _inRow) - 1.5f) * 300, 0, ((i / _inRow) - 1) * 250))];
        var models = ModelReader.FromFolder(Path.Combine("content", "models"));
        _bare = [.. _places.Select(place => models.Parse("Bare", string.Create(CultureInfo.InvariantCulture, $"""
            <Model><Part name="Island" at="{place.X},0,{place.Z}" turn="0,135,0" scale="33.33">
              <Use model="../islands/Land1.prefab"/><Use model="../islands/Town2.prefab" team="roofViolet"/>
            </Part></Model>
            """)).Create())];
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    public void Show(int count, bool isBare)
    {
        for (var i = 0; i < _places.Length; i++)
        {
            _bare[i].SetActive(isBare && i < count);
            var place = Map.GetServerWorldPosByClientWorldPos(_places[i]);
            var isThere = !isBare && i < count;
            // Sent for all places, with the same ids on each call. Homes that shouldn't be there
            // get the point -1, -1.
            MainMapSys.GetInstance().CommonAddRoleToWorldMap(new()
            {
                Info = new()
                {
                    BaseInfo = new() { UserId = _firstId + (ulong)i },
                    CoreLvl = 4,
                    StayPoint = new ST_WORLD_POINT { X = isThere ? place.x : -1, Y = isThere ? place.y : -1 },
                },
            });
        }
    }
}
