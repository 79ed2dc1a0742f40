namespace Vantor.Engine;

/// <content>The part of the particle system that draws the particles for a camera.</content>
public sealed partial class ParticleSystem
{
    private static readonly PropertyId _color = "_Color";
    private static readonly PropertyId _shape = "_Shape";

    /// <summary>Fills <see cref="_copies"/> with one copy of the mesh or picture for each particle.</summary>
    /// <param name="template">Contains the values that all copies share.</param>
    private void FillCopies(Camera camera, Instance template, ShaderSource shader)
    {
        var axes = new CameraAxes(camera.Transform);
        var toWorld = IsInWorld ? Matrix4x4.Identity : Transform.ToWorld;
        var scale = IsInWorld ? 1 : Transform.WorldScale.X;
        var rotation = IsInWorld ? Quaternion.Identity : Transform.Rotation;
        // For the shader, each particle is a copy of a mesh. The shader reads two values for each copy separately: ShaderValue0 and ShaderValue1.
        var colorSlot = shader.IndexOfPerCopyValue(_color);
        if (shader.IndexOfPerCopyValue(_shape) == 1) // Particle.shader declares the shape after the colour
        {
            template.ShaderValue1 = new Vector4((int)Shape, Glow, 0, 0);
        }
        var valueSlot = _values.Length < _count ? -1 : shader.IndexOfPerCopyValue(_valueName); // for the values from SetValues, one for each particle
        var isBounded = VisibleArea != null;
        for (var i = 0; i < _count; i++)
        {
            ref readonly var particle = ref _particles[i];
            ref var drawn = ref _copies[i];
            drawn = template;
            if (valueSlot == 0)
            {
                drawn.ShaderValue0 = new Vector4(_values[i]);
            }
            else if (valueSlot == 1)
            {
                drawn.ShaderValue1 = new Vector4(_values[i]);
            }
            var lifeFraction = particle.Age / particle.Lifetime;
            var size = particle.Size * (Interpolate(SizesOverLife, lifeFraction) * scale);
            var position = Vector3.Transform(particle.Position, toWorld);
            if (isBounded && !VisibleArea!.Rect.Contains(VisibleArea.InverseTransformPoint(position).AsVector2()))
            {
                size = Vector3.Zero; // hides the particle
            }
            if (Mesh != null)
            {
                var turn = Matrix4x4.CreateFromQuaternion(rotation * Rotations.FromEuler(particle.Turn));
                drawn.Place(turn.X.AsVector3() * size.X, turn.Y.AsVector3() * size.Y, turn.Z.AsVector3() * size.Z, position);
            }
            else
            {
                PlacePicture(ref drawn, particle, axes, size, position, Vector3.TransformNormal(particle.Velocity, toWorld));
            }
            var color = Interpolate(ColorsOverLife, lifeFraction) * particle.Color;
            var tint = new Vector4(color.R, color.G, color.B, color.A);
            if (colorSlot == 0)
            {
                drawn.ShaderValue0 *= tint;
            }
            else if (colorSlot == 1)
            {
                drawn.ShaderValue1 *= tint;
            }
        }
    }

    /// <summary>Places a particle without a mesh, turned in the direction that <see cref="Facing"/> says.</summary>
    private void PlacePicture(ref Instance drawn, in Particle particle, in CameraAxes axes, Vector3 size, Vector3 position, Vector3 velocity)
    {
        if (Facing == ParticleFacing.Way && velocity.LengthSquared() > 1e-8f)
        {
            var up = Vector3.Normalize(velocity); // the top of the picture points where the particle flies
            var right = Vector3.Cross(up, axes.Forward);
            right = right.LengthSquared() < 1e-8f ? axes.Right : Vector3.Normalize(right);
            drawn.Place(right * size.X, (up * size.Y) + (velocity * Stretch), axes.Forward, position);
            return;
        }
        var (x, y) = Facing == ParticleFacing.Ground ? (Vector3.UnitX, Vector3.UnitZ) : (axes.Right, axes.Up);
        var (sin, cos) = MathF.SinCos(particle.Turn.Z * MathF.PI / 180);
        drawn.Place(((x * cos) + (y * sin)) * size.X, ((y * cos) - (x * sin)) * size.Y, axes.Forward, position);
    }

    /// <summary>Returns the value at a moment of a particle's life. The values are spread evenly over the life.</summary>
    /// <param name="lifeFraction">The moment, from 0 at the beginning of the life to 1 at its end.</param>
    private static float Interpolate(float[] values, float lifeFraction)
    {
        if (values.Length < 2)
        {
            return values.Length == 0 ? 1 : values[0];
        }
        var position = lifeFraction * (values.Length - 1);
        var index = Math.Min((int)position, values.Length - 2);
        return values[index] + ((values[index + 1] - values[index]) * (position - index));
    }

    private static Color Interpolate(Color[] values, float lifeFraction)
    {
        if (values.Length < 2)
        {
            return values.Length == 0 ? Color.White : values[0];
        }
        var position = lifeFraction * (values.Length - 1);
        var index = Math.Min((int)position, values.Length - 2);
        return Color.Lerp(values[index], values[index + 1], position - index);
    }

    /// <summary>The camera's directions in the world, calculated once for all particles.</summary>
    private readonly struct CameraAxes(Transform camera)
    {
        public readonly Vector3 Right = camera.Right;
        public readonly Vector3 Up = camera.Up;
        public readonly Vector3 Forward = camera.Forward;
    }
}
