namespace Vantor.Render;

/// <summary>Creates particle systems whose particles don't move. This is a cheap way to show many copies of a mesh.</summary>
internal static class MotionlessParticles
{
    /// <summary>Adds the particles to an object. The caller then sets their positions.</summary>
    public static ParticleSystem Add(SceneObject target, int count, Mesh mesh, Material material, float size = 1, float lifetime = float.MaxValue)
    {
        var particles = target.AddComponent<ParticleSystem>();
        particles.Stop();
        particles.PlaysByItself = false;
        particles.SimulationSpeed = 0;
        particles.MaxCount = count;
        particles.Lifetime = lifetime;
        particles.Speed = 0;
        particles.Size = size;
        particles.Mesh = mesh;
        particles.SharedMaterial = material;
        particles.CastsShadow = true;
        particles.Count = count;
        return particles;
    }
}
