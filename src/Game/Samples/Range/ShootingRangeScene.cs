/*
 * Sets up a shooting range on the sample island. Build gives four buildings a Damageable and a
 * health bar, then places two guns that share one bullet template. From there the components work
 * alone: each Shooter copies the template, the Bullet strikes the Damageable it hits, and the
 * HealthBar reads the health that is left.
 */
using Vantor.Engine;

namespace Vantor.Samples;

/// <summary>Shows two guns that fire at the island, with damage and health bars, but without the battle rules.</summary>
internal static class ShootingRangeScene
{
    public const string SceneName = "range";

    private static readonly string[] _targets = ["Core", "Barracks", "Tavern", "Gold mine"];

    public static void Build()
    {
        var island = new SampleIsland();
        island.Camera.AddComponent<MovableCamera>().Reach = 60;
        foreach (var name in _targets)
        {
            var target = Scene.Find(name)!;
            // Must come before the health bar, which looks for this component among its parents as
            // soon as it is created.
            target.AddComponent<Damageable>();
            AddHealthBar(target, island.Camera);
        }
        var bullet = BuildBullet();
        AddGun(new Vector3(-2, 3, -26), Scene.Find("Core")!, bullet);
        AddGun(new Vector3(-26, 3, -4), Scene.Find("Barracks")!, bullet);
    }

    private static Bullet BuildBullet()
    {
        var cube = new MeshBuilder();
        cube.Box(new Vector3(0.5f), Color.Parse("#1B233D"));
        var bullet = new SceneObject("bullet");
        // Keeps the template itself from flying and expiring. Shooter activates each copy.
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

    /// <summary>Adds a health bar above a building.</summary>
    private static void AddHealthBar(SceneObject building, Camera camera)
    {
        var bar = AddBar(building.GetComponent<BoxCollider>()!.Bounds.Center + new Vector3(0, 6, 0), camera);
        // The bar must hang under the building before HealthBar is added, because that component
        // searches its parents on creation.
        bar.Transform.SetParent(building.Transform);
        bar.AddComponent<HealthBar>();
    }

    /// <summary>Adds a bar that faces the camera. A component such as <see cref="HealthBar"/> sets how full it is.</summary>
    public static MeshRenderer AddBar(Vector3 position, Camera camera)
    {
        const float breadth = 4;
        var bar = new SceneObject("bar").AddComponent<MeshRenderer>();
        bar.Mesh = Mesh.Quad;
        bar.SharedMaterial = new Material(Shader.Find("FillGauge")!);
        bar.CastsShadow = false;
        bar.Transform.Position = position;
        // Copied just once, which is enough here because MovableCamera moves the camera without
        // turning it.
        bar.Transform.Rotation = camera.Transform.Rotation;
        bar.Transform.LocalScale = new Vector3(breadth, 0.5f, 1);
        return bar;
    }
}
