using Vantor.Engine;
using Vantor.Samples;

namespace Vantor.Tests;

/// <summary>Tests the developers' scene in which guns fire at an island.</summary>
public sealed class ShootingRangeTests
{
    [Fact]
    public void Hits_reduce_health_and_the_health_bar()
    {
        using var platform = new Headless();
        Loop.Start(platform);
        Scene.Load(ShootingRangeScene.Build);
        for (var frame = 0; frame < 150; frame++)
        {
            platform.RunFrame(1.0 / 30);
        }

        var core = Scene.Find("Core")!.GetComponent<Damageable>()!;
        var barProperties = new PropertyBlock();
        core.Owner.GetComponentInChildren<HealthBar>()!.GetComponent<MeshRenderer>()!.GetPropertyBlock(barProperties);
        Assert.InRange(core.CurrentHealth, 0, core.MaxHealth - 1);
        Assert.Equal((float)core.CurrentHealth / core.MaxHealth, barProperties.GetFloat("_Fill"));
        core.CurrentHealth = 15;
        core.Strike(speed: core.DamageForceThreshold); // too slow for any damage
        core.Strike(speed: 3); // costs 10 points
        Assert.Equal(5, core.CurrentHealth);
        core.Strike(speed: 3);
        Assert.Equal(0, core.CurrentHealth);
        Loop.Stop();
    }
}
