using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Shows two guns that fire at the island, with damage and health bars, but without the battle rules.</summary>
internal static class ShootingRangeScene
{
    public const string Scene = "range";

    private static readonly string[] _targets = ["Core", "Barracks", "Tavern", "Gold mine"];

    public static void Build()
    {
        var island = new SampleIsland();
        island.Camera.AddComponent<MovableCamera>().Reach = 60;
        foreach (var name in _targets)
        {
            var target = Vantor.Engine.Scene.Find(name)!;
            target.AddComponent<Damageable>();
            AddGaugeAbove(target, island.Camera);
        }
        var bullet = BuildBullet();
        AddGun(new Vector3(-2, 3, -26), Vantor.Engine.Scene.Find("Core")!, bullet);
        AddGun(new Vector3(-26, 3, -4), Vantor.Engine.Scene.Find("Barracks")!, bullet);
    }

    private static Bullet BuildBullet()
    {
        var cube = new MeshBuilder();
        cube.Box(new Vector3(0.5f), Color.Parse("#1B233D"));
        var bullet = new SceneObject("bullet");
        bullet.SetActive(false);
        var look = bullet.AddComponent<MeshRenderer>();
        look.Mesh = cube.Build("bullet");
        look.SharedMaterial = ModelRecipe.DefaultMaterial;
        return bullet.AddComponent<Bullet>();
    }

    private static void AddGun(Vector3 position, SceneObject target, Bullet bullet)
    {
        var gun = new SceneObject("gun").AddComponent<Shooter>();
        gun.Transform.Position = position;
        gun.Transform.LookAt(target.Transform.Position + new Vector3(0, 3, 0));
        gun.BulletTemplate = bullet;
    }

    /// <summary>Adds a gauge of a building's health above the building.</summary>
    private static void AddGaugeAbove(SceneObject building, Camera camera)
    {
        var gauge = AddGauge(building.GetComponent<BoxCollider>()!.Bounds.Center + new Vector3(0, 6, 0), camera);
        gauge.Transform.SetParent(building.Transform);
        gauge.AddComponent<HealthBar>();
    }

    /// <summary>Adds a gauge, a bar that faces the camera. A component such as <see cref="HealthBar"/> sets how full it is.</summary>
    public static MeshRenderer AddGauge(Vector3 position, Camera camera)
    {
        const float breadth = 4;
        var gauge = new SceneObject("bar").AddComponent<MeshRenderer>();
        gauge.Mesh = Mesh.Quad;
        gauge.SharedMaterial = new Material(Shader.Find("FillGauge")!);
        gauge.CastsShadow = false;
        gauge.Transform.Position = position;
        gauge.Transform.Rotation = camera.Transform.Rotation;
        gauge.Transform.LocalScale = new Vector3(breadth, 0.5f, 1);
        return gauge;
    }
}
