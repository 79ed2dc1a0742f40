using Vantor.Battle.Pools;

namespace Vantor.Tests.Battle;

/// <summary>Tests components of the effects that are shown in battles.</summary>
public sealed class EffectPartTests : IDisposable
{
    private readonly TestGame _game = TestGame.Playing();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Lightning_bends_between_its_ends()
    {
        var bolt = new SceneObject("Bolt");
        var line = bolt.AddComponent<LineRenderer>();
        line.SetPoints(Vector3.Zero, new Vector3(8, 0, 0));
        var lightning = bolt.AddComponent<LightingChain>();
        (lightning.show, lightning.yOffset, lightning.maxDivisionTimes) = (true, 1, 3);
        _game.Pass(0.01);
        // The line has been halved three times, into 8 parts with 9 points.
        Assert.Equal((9, Vector3.UnitY, new Vector3(8, 1, 0)), (line.PointCount, line.GetPoint(0), line.GetPoint(8)));
        Assert.NotEqual(new Vector3(4, 1, 0), line.GetPoint(4));
        lightning.show = false;
        _game.Pass(0.02);
        Assert.False(bolt.ActiveSelf);
        SceneObject.Destroy(bolt);
    }

    /// <summary>EffectProcessor is spare code.</summary>
    [Fact]
    public void Parts_of_distant_effects_are_hidden()
    {
        var owner = new SceneObject("Effect");
        var (near, far) = (owner.AddComponent<LineRenderer>(), owner.AddComponent<LineRenderer>());
        var effect = owner.AddComponent<EffectProcessor>();
        (effect.m_ListA, effect.m_ListB) = ([near], [far]); // parts that are only seen from near, and parts that are also seen from further away
        // The gear stands for the distance from the camera: 0 is near.
        foreach (var (gear, isNearSeen, isFarSeen) in ((short, bool, bool)[])[(0, true, true), (1, false, true), (2, false, false), (7, false, false), (0, true, true)])
        {
            effect.SetGear(gear);
            Assert.Equal((isNearSeen, isFarSeen), (near.Enabled, far.Enabled));
        }
        SceneObject.Destroy(owner);
    }
}
