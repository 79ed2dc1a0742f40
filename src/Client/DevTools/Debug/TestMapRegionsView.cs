using System.Collections;
using System.Globalization;
using Vantor.Game.WorldMap;

namespace Vantor.DevTools;

/// <summary>Marks the cells of some regions of its map. Every map has one, which waits until a developer starts <see cref="CreateCube"/>.</summary>
public sealed class TestMapRegionsView : Component
{
    private readonly List<SceneObject> caches = [];

    /// <summary>Numbers of regions, with commas between them. Those that the map doesn't have are passed over.</summary>
    public string regionStr = "999";

    /// <summary>A cell in each frame.</summary>
    public IEnumerator CreateCube()
    {
        caches.ForEach(static mark => Destroy(mark));
        caches.Clear();
        var map = GetComponent<MapBase>()!;
        var look = new Material(Shader.Find("Unlit")!) { Color = Color.Parse("#FFEB04") };
        foreach (var region in regionStr.Split(','))
        {
            foreach (var cell in map.data.allRegions.GetValueOrDefault(int.Parse(region, CultureInfo.InvariantCulture)) ?? [])
            {
                caches.Add(TestServerObstaclesView.Mark(map, cell, look, Transform));
                yield return null;
            }
        }
    }
}
