namespace Vantor.Render;

/// <summary>Particle systems that don't move: a cheap way to show many copies of a mesh.</summary>
internal static class Frozen
{
    public static ParticleSystem Add(SceneObject target, int count, Mesh mesh, Material material)
    {
        var particles = target.AddComponent<ParticleSystem>();
        particles.Stop();
        (particles.PlaysByItself, particles.SimulationSpeed, particles.MaxCount) = (false, 0, count);
        (particles.Lifetime, particles.Speed, particles.Size) = (float.MaxValue, 0, 1);
        (particles.Mesh, particles.SharedMaterial, particles.CastsShadow) = (mesh, material, true);
        particles.Count = count;
        return particles;
    }
}
