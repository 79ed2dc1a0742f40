using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>A small island with buildings, made of models. Scenes use it as a background.</summary>
public sealed class SampleIsland
{
    private static readonly string[] _leaves = ["#3E8E4A", "#57A84F", "#E5A23B"];
    private static readonly string[] _petals = ["#FFF4DC", "#F04F43", "#FFC93C", "#B078F2"];

    public ModelReader Models { get; } = ModelReader.FromFolder(Path.Combine(Content.Folder, "models"));
    private readonly Random _random = new(11); // a fixed seed, so that the island always looks the same

    public SampleIsland()
    {
        AddLight();
        Camera = AddCamera();
        Models.Find("island")!.Create();
        AddBuilding("Core", "castle", 0, 0, 0, "#3F7FC9");
        AddBuilding("Barracks", "house", 6, 7.5f, 90, "#C9543F");
        AddBuilding("Workshop", "house", -3, 7.5f, 90, "#3F7FC9");
        AddBuilding("Academy", "house", 8, -4.5f, 90, "#3F7FC9");
        AddBuilding("Tavern", "house", -3.6f, -9, 90, "#C9543F");
        AddBuilding("Watchtower", "tower", 3, 12, 0, "#6C4FB3");
        AddBuilding("Watchtower", "tower", -9.6f, -3, 0, "#6C4FB3");
        AddBuilding("Watchtower", "tower", 5, -11.5f, 0, "#C9543F");
        AddBuilding("Gold mine", "mine", -7.8f, -6.2f, 0, "#FFC93C");
        AddBuilding("Crystal mine", "mine", -9.5f, 5.5f, 0, "#62D7F5");
        AddForest(70);
        AddRocks(14);
        AddMeadow(120);
    }

    public Camera Camera { get; }

    /// <summary>Creates a model at a position. The colour is for its variable parts, such as a roof, leaves or petals.</summary>
    public SceneObject Add(string model, float x, float z, float yaw, string color, float scale = 1)
    {
        var copy = Models.Find(model)!.Create();
        copy.Transform.Position = new Vector3(x, 0, z);
        copy.Transform.EulerAngles = new Vector3(0, yaw, 0);
        copy.Transform.LocalScale = new Vector3(scale);
        var properties = new PropertyBlock();
        properties.SetColor("_TeamColor", Color.Parse(color));
        foreach (var renderer in copy.GetComponentsInChildren<Renderer>())
        {
            renderer.SetPropertyBlock(properties);
        }
        return copy;
    }

    private void AddBuilding(string name, string model, float x, float z, float yaw, string color)
    {
        var building = Add(model, x, z, yaw, color);
        building.Name = name;
        var box = building.AddComponent<BoxCollider>();
        (box.Center, box.Size) = (Models.Find(model)!.Bounds.Center, Models.Find(model)!.Bounds.Size);
    }

    public void AddForest(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var point = PickPointOnRing(14.5f, 18.1f);
            if (MathF.Abs(point.X) >= 1.6f && MathF.Abs(point.Y) >= 1.6f) // leaves gaps in the middle of the island's four sides
            {
                Add("tree", point.X, point.Y, _random.Next(360), _leaves[_random.Next(_leaves.Length)], 0.75f + (_random.NextSingle() * 0.6f));
            }
        }
    }

    public void AddMeadow(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var point = PickPointOnRing(3.5f, 18.5f);
            var isFlower = _random.Next(4) == 0; // only flowers show the colour of petals; grass stays green
            Add(isFlower ? "flower" : "grass", point.X, point.Y, _random.Next(360), _petals[_random.Next(_petals.Length)], 0.8f + _random.NextSingle());
        }
    }

    private void AddRocks(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var point = PickPointOnRing(6, 13);
            Add("rock", point.X, point.Y, _random.Next(360), "#FFFFFF");
        }
    }

    private Vector2 PickPointOnRing(float inner, float outer)
    {
        var (y, x) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        return new Vector2(x, y) * (inner + (_random.NextSingle() * (outer - inner)));
    }

    private static void AddLight()
    {
        var light = new SceneObject("Sun") { Tag = Light.MainTag };
        light.AddComponent<Light>();
        light.Transform.LookAt(new Vector3(-0.25f, -1, 0.55f));
    }

    private static Camera AddCamera()
    {
        var camera = new SceneObject("Main Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new Vector3(-27, 31, -27);
        camera.Transform.LookAt(new Vector3(0, 0.8f, 0));
        camera.FieldOfView = 31;
        camera.BackgroundColor = Color.Parse("#86CEF0");
        camera.BackgroundBottom = Color.Parse("#3F8ECB");
        return camera;
    }
}
