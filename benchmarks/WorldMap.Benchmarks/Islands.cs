/*
 * Switches between the game's map with a number of added homes and a sample scene with as many
 * island models. The constructor builds the scene and the models once, around the camera's target
 * at that time. Each call of Show then sets both sides, so that calls can follow each other in any
 * order. Show needs a loaded map.
 */
using System.Globalization;
using System.Xml.Linq;
using MapMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Benchmarks;

/// <summary>
/// Islands of other players around the centre of the screen. They are on the game's map, or in the sample scene that shows how the map should look.
/// </summary>
internal sealed class Islands
{
    private const ulong _firstId = 900_000;
    private const int _islandsInRow = 4;

    /// <summary>Names of the parts of the sample scene that don't belong to an island.</summary>
    private static readonly HashSet<string> _surroundings = ["Sea", "Crests", "boat", "rocks", "cloud", "shade", "gull", "Glitter"];

    private readonly Vector3[] _positions;
    private readonly SceneObject[] _models;
    private readonly SceneObject _scene;

    public Islands(int count)
    {
        var middle = WorldMapCameraImpl.GetInstance().currentTargetPosition;
        // Rows of four, centred in x. With 12 islands, x runs from -450 to 450 and z from -250 to
        // 250 around the middle.
        _positions = [.. Enumerable.Range(0, count).Select(i => middle + new Vector3(((i % _islandsInRow) - 1.5f) * 300, 0, ((i / _islandsInRow) - 1) * 250))];
        var models = ModelReader.FromFolder(Path.Combine("content", "models"));
        // The invariant culture writes decimals with a point. A decimal comma would add further
        // commas to the comma-separated position.
        _models = [.. _positions.Select(position => models.Parse("Home", string.Create(CultureInfo.InvariantCulture, $"""
            <Model><Part name="Island" at="{position.X},0,{position.Z}" turn="0,135,0" scale="33.33">
              <Use model="../islands/Land1.prefab"/><Use model="../islands/Town2.prefab" team="roofViolet"/>
            </Part></Model>
            """)).Create())];
        var scene = XElement.Load(Path.Combine("src", "Game", "Samples", "Map", "Sea.xml"));
        // Keeps only the surroundings, as the islands come from the models above. A part without a
        // name counts as "" and is removed too. Remove copies the query's results first, so
        // changing the tree doesn't disturb it.
        scene.Elements().Where(static part => !_surroundings.Contains((string?)part.Attribute("name") ?? "")).Remove();
        _scene = models.Parse("Scene", scene.ToString()).Create();
        _scene.Transform.Position = middle;
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    public void Show(int count, bool isScene)
    {
        _scene.SetActive(isScene);
        // Hides the map's children, not the map itself, which is still used below.
        for (var i = 0; i < Map.Transform.ChildCount; i++)
        {
            Map.Transform.Child(i).Owner.SetActive(!isScene);
        }
        for (var i = 0; i < _positions.Length; i++)
        {
            _models[i].SetActive(isScene && i < count);
            var position = Map.GetServerWorldPosByClientWorldPos(_positions[i]);
            var isOnMap = !isScene && i < count;
            // Islands that shouldn't be on the map get the point -1, -1 under their usual id.
            MainMapSys.GetInstance().CommonAddRoleToWorldMap(new()
            {
                Info = new()
                {
                    BaseInfo = new() { UserId = _firstId + (ulong)i },
                    CoreLvl = 4,
                    StayPoint = new ST_WORLD_POINT { X = isOnMap ? position.x : -1, Y = isOnMap ? position.y : -1 },
                },
            });
        }
    }
}
