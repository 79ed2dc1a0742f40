using System.Collections;
using Vantor.Controller.Scene;
using Vantor.DevTools.Trials;
using Vantor.Engine;
using Vantor.Game.WorldMap;
using Vantor.Render;

namespace Vantor.Samples;

/// <summary>Shows the world map with a second island, which looks simpler the further away the camera is. The mouse wheel moves the camera.</summary>
internal sealed class DistantIslandScene : WorldMapScene
{
    public const string SceneName = "scales";

    public static void Build() => Open<DistantIslandScene>();

    protected override IEnumerator Show(MainMap map, HomeData playerIsland)
    {
        SceneController.singleton.SetViewStatus(E_ViewStatus.WORLD);
        yield return map.CreateBG();
        AddIsland();
        yield return null; // in its first frame, the island sets how far the camera can go
        map.Enter();
    }

    private static void AddIsland()
    {
        var models = ModelReader.FromFolder(Path.Combine(Content.Folder, "models"));
        var island = models.Find("island")!.Create().AddComponent<TestAutoScaleLod>();
        (island.minCameraDistance, island.maxCameraDistance) = (800, 2400);
        // When the camera moves away, the buildings disappear one after another. The core and the buildings that are left grow.
        island.lodCurve = Curve.Linear(1700, 0, 2400, 4); // hides a building at each of the distances 1875, 2050 and 2225
        island.coreBuildingScaleCurve = island.buildingPlotScaleCurve = Curve.Linear(800, 1, 2400, 2);
        island.coreBuilding = AddModel("castle", island.Transform);
        island.lodHideObjsList = [AddBuilding("house", 12), AddBuilding("tower", -12), AddBuilding("mine", -5)]; // the house disappears first
        (island.Transform.Position, island.Transform.LocalScale) = (StartPosition + new Vector3(220, 0, 0), new Vector3(8));

        HideSceneObjectList AddBuilding(string model, float x)
        {
            var building = new SceneObject(model, new Transform(), island.Transform).AddComponent<TestBuilding>();
            building.Transform.LocalPosition = new Vector3(x, 0, Math.Abs(x) - 15);
            building.buildingBounds = building.plotAreaBounds = models.Find(model)!.Bounds;
            AddModel(model, building.Transform).Name = "IsCreateGD1"; // TestAutoScaleLod enlarges the child with this name, here the building's model
            return new() { objects = [building.Owner] };
        }

        SceneObject AddModel(string model, Transform parent)
        {
            var copy = models.Find(model)!.Create();
            copy.Transform.SetParent(parent, keepWorld: false);
            copy.Transform.LocalPosition = Vector3.Zero;
            return copy;
        }
    }
}
