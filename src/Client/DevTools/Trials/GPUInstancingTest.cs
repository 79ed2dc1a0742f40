using Vantor.Render;

namespace Vantor.DevTools.Trials;

/// <summary>Shows many copies of a model, drawn in one of four ways.</summary>
public sealed class GPUInstancingTest : Component
{
    /// <summary>The ways of drawing the copies.</summary>
    public enum EInstantiateType
    {
        /// <summary>Each copy is an object of its own. The engine draws equal objects together.</summary>
        Original = 0,
        /// <summary>Like <see cref="Original"/>, but each copy has its own value of "_Offset".</summary>
        GPUInstancing_Auto = 1,
        /// <summary>One component draws all copies.</summary>
        GPUInstancing_Manual = 2,
        ParticleSystem = 3,
    }

    /// <summary>The shader property with a number from 0 to 7 for each copy. The copies look alike, because no shader of the game reads it.</summary>
    private static readonly PropertyId _offsetProperty = "_Offset";

    /// <summary>The model that is copied.</summary>
    public SceneObject res = null!;

    /// <summary>Distance between neighbouring copies.</summary>
    public float blockSize = 3;

    /// <summary>Number of copies.</summary>
    public int generateMaxCount = 1000;
    public EInstantiateType InstantiateType;

    /// <summary>Material for the chosen way of drawing; null for the model's own material.</summary>
    public Material? material;

    private static float RandomOffset => Random.Shared.Next(8);

    /// <summary>Returns the position of a copy in a field with about as many rows as columns.</summary>
    public static Vector3 PositionOf(int copy, int count, float distance)
    {
        var columns = (int)MathF.Sqrt(count);
        return new Vector3(copy % columns, 0, copy / columns) * distance;
    }

    protected override void Started()
    {
        var source = SceneObject.Instantiate(res, Transform);
        source.SetActive(true);
        foreach (var shape in source.GetComponentsInChildren<MeshRenderer>())
        {
            shape.SharedMaterial = material == null ? shape.SharedMaterial : material;
            if (InstantiateType == EInstantiateType.GPUInstancing_Manual)
            {
                DrawCopies(shape);
            }
            else if (InstantiateType == EInstantiateType.ParticleSystem)
            {
                DrawParticles(shape);
            }
        }
        if (InstantiateType is EInstantiateType.Original or EInstantiateType.GPUInstancing_Auto)
        {
            MakeCopies(source);
        }
        source.SetActive(false);
    }

    private void MakeCopies(SceneObject source)
    {
        var values = new PropertyBlock();
        for (var i = 0; i < generateMaxCount; i++)
        {
            var copy = SceneObject.Instantiate(source, Transform);
            copy.Transform.Position = PositionOf(i, generateMaxCount, blockSize);
            if (InstantiateType == EInstantiateType.GPUInstancing_Auto)
            {
                values.SetFloat(_offsetProperty, RandomOffset);
                copy.GetComponentsInChildren<MeshRenderer>().ForEach(shape => shape.SetPropertyBlock(values));
            }
        }
    }

    private void DrawCopies(MeshRenderer shape)
    {
        var copies = new SceneObject("Copies", new Transform(), Transform).AddComponent<MeshCopies>();
        copies.Mesh = shape.Mesh;
        copies.SharedMaterial = shape.SharedMaterial;
        copies.Count = generateMaxCount;
        for (var i = 0; i < generateMaxCount; i++)
        {
            copies.SetPlace(i, shape.Transform.ToWorld * Matrix4x4.CreateTranslation(PositionOf(i, generateMaxCount, blockSize)));
            copies.SetValue(i, _offsetProperty, new Vector4(RandomOffset));
        }
    }

    private void DrawParticles(MeshRenderer shape)
    {
        var particles = new ParticleRender();
        particles.Init(new SceneObject("Particles", new Transform(), Transform), generateMaxCount, shape.Mesh!, shape.SharedMaterial!);
        for (var i = 0; i < generateMaxCount; i++)
        {
            particles.SetParticleData(i, PositionOf(i, generateMaxCount, blockSize), default, shape.Transform.WorldScale, Color.White);
        }
        particles.ApplyTransforms();
        particles.GetParticleSystem()!.SetValues(_offsetProperty, [.. Enumerable.Range(0, generateMaxCount).Select(static _ => RandomOffset)]);
    }
}
