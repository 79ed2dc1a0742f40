using System.Collections;
using System.Globalization;
using Vantor.Game.WorldMap;

namespace Vantor.DevTools;

/// <summary>
/// Marks the cells of some regions on the map to which this component belongs. Nothing in the game starts <see cref="CreateCube"/>: developers do that in
/// code.
/// </summary>
public sealed class TestMapRegionsView : Component
{
    /// <summary>The marks of the cells.</summary>
    private readonly List<SceneObject> caches = [];

    /// <summary>Ids of the regions to mark, separated by commas. Unknown ids mark nothing.</summary>
    public string regionStr = "999";

    /// <summary>Removes the old marks, then marks the cells of the regions, one in each frame.</summary>
    public IEnumerator CreateCube()
    {
        caches.ForEach(static mark => Destroy(mark));
        caches.Clear();
        var map = GetComponent<MapBase>()!;
        var material = new Material(Shader.Find("Unlit")!) { Color = Color.Parse("#FFEB04") };
        foreach (var region in regionStr.Split(','))
        {
            foreach (var cell in map.data.allRegions.GetValueOrDefault(int.Parse(region, CultureInfo.InvariantCulture)) ?? [])
            {
                caches.Add(TestServerObstaclesView.Mark(map, cell, material, Transform));
                yield return null;
            }
        }
    }
}
