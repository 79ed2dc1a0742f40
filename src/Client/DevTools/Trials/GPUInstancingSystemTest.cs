using Vantor.Game.RenderInstantiate;

namespace Vantor.DevTools.Trials;

/// <summary>Shows thousands of copies of an object, drawn by the game's own instancing.</summary>
public sealed class GPUInstancingSystemTest : Component
{
    public SceneObject source = null!;

    /// <summary>Number of copies.</summary>
    public int generateMaxCount = 3000;

    /// <summary>Distance between neighbouring copies.</summary>
    public float blockSize = 3;

    protected override void Started()
    {
        for (var i = 0; i < generateMaxCount; i++)
        {
            var copy = RenderInstantiateSystem.Instance.InstantiateWithDummy(source);
            if (copy != null)
            {
                copy.Transform.SetParent(Transform);
                copy.Transform.Position = Transform.Position + GPUInstancingTest.PositionOf(i, generateMaxCount, blockSize);
            }
        }
    }
}
