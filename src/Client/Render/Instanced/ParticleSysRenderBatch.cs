/*
 * Keeps a list of parts and a particle system in step: a part's index is both its place in the
 * list and the number of its particle. Adding appends a part, removing closes the gap, and both,
 * like an update, end in ApplyParticles, which copies transforms from the parts to their
 * particles. Mesh, material and shader values are set once from the element, so a part whose
 * values change has to leave and join the batch of another element.
 */
namespace Vantor.Game.RenderInstantiate;

/// <summary>Draws parts of models as motionless particles of one particle system. All parts belong to one <see cref="RenderElement"/>.</summary>
public sealed class ParticleSysRenderBatch
{
    private const int MAX_PARTICLE_COUNT = 30000;
    /// <summary>
    /// Only presizes the list, which can still grow beyond it.
    /// </summary>
    private const int _initialCapacity = 6000;

    private readonly List<PS_RenderObject> m_allRenders = new(_initialCapacity);
    private readonly ParticleSystem particleSysComp;

    private ParticleSysRenderBatch(RenderElement element)
    {
        var owner = new SceneObject(element.reid.ToString(), new Transform(), RenderInstantiateSystem.Instance.Transform);
        particleSysComp = owner.AddComponent<ParticleSystem>();
        particleSysComp.Stop();
        particleSysComp.PlaysByItself = false;
        particleSysComp.SimulationSpeed = 0;
        particleSysComp.MaxCount = MAX_PARTICLE_COUNT;
        particleSysComp.IsInWorld = false;
        particleSysComp.Lifetime = float.MaxValue;
        particleSysComp.Speed = 0;
        particleSysComp.Mesh = element.mesh;
        particleSysComp.SharedMaterial = element.material;
        particleSysComp.CastsShadow = true;
        // One block serves the whole particle system, so its parts can't differ in these values.
        // Properties that are neither Vector4 nor float are skipped.
        var block = new PropertyBlock();
        foreach (var property in element.matProperties)
        {
            if (property is MaterialProperty<Vector4> vector)
            {
                block.SetVector(property.name, vector.value);
            }
            else if (property is MaterialProperty<float> number)
            {
                block.SetFloat(property.name, number.value);
            }
        }
        particleSysComp.SetPropertyBlock(block);
    }

    public int totalCount => m_allRenders.Count;

    public static ParticleSysRenderBatch Create(RenderElement element) => new(element);

    public void AddRender(PS_RenderObject renderObject)
    {
        // An index of -1 means that the part is in no batch. A part has to leave its old batch
        // before it can join this one.
        if (renderObject.index != -1)
        {
            Log.Warning($"RenderObject already exist {renderObject.index}");
            return;
        }
        renderObject.SetIndex(totalCount);
        renderObject.SetBatch(this);
        m_allRenders.Add(renderObject);
        ApplyParticles(renderObject.index, count: 1);
    }

    /// <summary>Removes a part. The index of each part behind it decreases by one.</summary>
    public void RemoveRender(PS_RenderObject renderObject)
    {
        var index = renderObject.index;
        if (index == -1)
        {
            Log.Warning($"RenderObject don`t exist {index}");
            return;
        }
        m_allRenders.RemoveAt(index);
        renderObject.SetIndex(-1);
        // With five parts, removing index 2 moves parts 3 and 4 to 2 and 3, and the call below
        // rewrites those two particles. For the last part the range is empty, but the call still
        // lowers the particle count.
        for (var i = index; i < totalCount; i++)
        {
            m_allRenders[i].SetIndex(i);
        }
        ApplyParticles(index, totalCount - index);
    }

    public void UpdateRender(PS_RenderObject renderObject)
    {
        if (renderObject.index == -1)
        {
            Log.Warning($"RenderObject don`t exist {renderObject.index}");
            return;
        }
        ApplyParticles(renderObject.index, count: 1);
    }

    public void Free()
    {
        if (particleSysComp != null)
        {
            EngineObject.Destroy(particleSysComp.Owner);
        }
        m_allRenders.Clear();
    }

    private void ApplyParticles(int start, int count)
    {
        if (particleSysComp == null)
        {
            return;
        }
        particleSysComp.Count = totalCount;
        var particles = particleSysComp.Particles;
        // Stops at the end of the particles if there are fewer of them than parts.
        for (var i = start; i < Math.Min(start + count, particles.Length); i++)
        {
            var transform = m_allRenders[i].trans;
            particles[i].Position = transform.position;
            particles[i].Turn = Rotations.ToEuler(transform.rotation);
            particles[i].Size = transform.scale;
        }
        particleSysComp.Simulate(0);
    }
}
