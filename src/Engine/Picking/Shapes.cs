namespace Vantor.Engine;

/// <summary>Finds where a ray enters simple shapes. A ray that starts inside a shape doesn't hit it.</summary>
internal static class Shapes
{
    /// <summary>Finds where a ray enters a box that is given in an object's own space. Returns false if it doesn't.</summary>
    public static bool MeetsBox(Ray ray, Transform transform, Bounds box, out float distance, out Vector3 normal)
    {
        var toLocal = transform.ToLocal;
        var origin = Vector3.Transform(ray.Origin, toLocal);
        var direction = Vector3.TransformNormal(ray.Direction, toLocal); // isn't normalised, so that distances stay in world units
        var hit = MeetsBox(origin, direction, box, out distance, out var axis);
        normal = default;
        if (hit)
        {
            var face = Vector3.Zero;
            face[axis] = -MathF.Sign(direction[axis]);
            normal = NormalToWorld(face, toLocal);
        }
        return hit;
    }

    /// <summary>
    /// Finds where a ray enters a box whose sides are parallel to the axes. Returns false if it doesn't.
    /// </summary>
    /// <param name="entry">The distance to that point, divided by the length of <paramref name="direction"/>.</param>
    /// <param name="axis">The axis to which the face that was hit is perpendicular: 0 for x, 1 for y, 2 for z.</param>
    public static bool MeetsBox(Vector3 origin, Vector3 direction, Bounds box, out float entry, out int axis)
    {
        (entry, axis) = (float.NegativeInfinity, 0);
        var exit = float.PositiveInfinity;
        for (var i = 0; i < 3; i++)
        {
            if (direction[i] == 0)
            {
                if (origin[i] < box.Min[i] || origin[i] > box.Max[i])
                {
                    return false;
                }
                continue;
            }
            var (a, b) = ((box.Min[i] - origin[i]) / direction[i], (box.Max[i] - origin[i]) / direction[i]); // the distances to both faces
            if (MathF.Min(a, b) > entry)
            {
                (entry, axis) = (MathF.Min(a, b), i);
            }
            exit = MathF.Min(exit, MathF.Max(a, b));
        }
        return entry >= 0 && entry <= exit;
    }

    /// <summary>Finds where a ray first hits the front of a mesh. Returns false if it doesn't.</summary>
    public static bool MeetsMesh(Ray ray, Transform transform, Mesh mesh, out float distance, out Vector3 normal)
    {
        (distance, normal) = (float.PositiveInfinity, default);
        var toLocal = transform.ToLocal;
        var origin = Vector3.Transform(ray.Origin, toLocal);
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        if (!mesh.Bounds.Contains(origin) && !MeetsBox(origin, direction, mesh.Bounds, out _, out _))
        {
            return false;
        }
        var (vertices, triangles) = (mesh.Vertices, mesh.Triangles);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var corner = vertices[triangles[i]];
            var (a, b) = (vertices[triangles[i + 1]] - corner, vertices[triangles[i + 2]] - corner);
            if (MeetsTriangle(origin - corner, direction, a, b, out var newDistance) && newDistance < distance)
            {
                distance = newDistance;
                normal = Vector3.Cross(a, b);
            }
        }
        if (distance == float.PositiveInfinity)
        {
            return false;
        }
        normal = NormalToWorld(normal, toLocal);
        return true;
    }

    /// <summary>Finds where a ray hits the front of a triangle whose first corner is at zero.</summary>
    private static bool MeetsTriangle(Vector3 origin, Vector3 direction, Vector3 a, Vector3 b, out float distance)
    {
        distance = 0;
        var directionCrossB = Vector3.Cross(direction, b);
        var facing = Vector3.Dot(a, directionCrossB);
        if (facing <= 1e-12f)
        {
            return false;
        }
        // The point that was hit is u * a + v * b.
        var u = Vector3.Dot(origin, directionCrossB) / facing;
        var originCrossA = Vector3.Cross(origin, a);
        var v = Vector3.Dot(direction, originCrossA) / facing;
        distance = Vector3.Dot(b, originCrossA) / facing;
        return u >= 0 && v >= 0 && u + v <= 1 && distance >= 0;
    }

    /// <summary>Converts a normal from an object's space to world space. Normals need the transposed inverse of the object's matrix.</summary>
    /// <param name="toLocal">The inverse of the object's matrix.</param>
    private static Vector3 NormalToWorld(Vector3 normal, in Matrix4x4 toLocal) =>
        Vector3.Normalize(Vector3.TransformNormal(normal, Matrix4x4.Transpose(toLocal)));
}
