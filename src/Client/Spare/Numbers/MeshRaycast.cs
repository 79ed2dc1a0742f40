namespace Utils.Algorithm;

/// <summary>Casts a ray against every triangle of a mesh, from both sides, without a collider.</summary>
public static class MeshRaycast
{
    /// <summary>The smallest triangle that a ray can hit: twice the triangle's area, as seen along the ray.</summary>
    private const float _minDoubleArea = 0.0001f;

    /// <summary>A point in world space at which the ray hits a mesh.</summary>
    /// <param name="normal">Normal of the triangle in world space.</param>
    public readonly record struct InteractInfo(Vector3 interactPoint, Vector3 normal, Ray ray, MeshRenderer meshFilter);

    /// <summary>Returns all hits on the first mesh of an object or its children, the nearest first; null if there is no mesh.</summary>
    public static List<InteractInfo>? GetInteractPoint(Ray ray, Transform? transform)
    {
        var renderer = GetMeshFilter(transform);
        if (renderer == null || renderer.Mesh == null)
        {
            return null;
        }
        var hits = new List<InteractInfo>();
        var corners = renderer.Mesh.Triangles;
        var vertices = renderer.Mesh.Vertices;
        for (var i = 0; i + 2 < corners.Length; i += 3)
        {
            var a = renderer.Transform.TransformPoint(vertices[corners[i]]);
            var b = renderer.Transform.TransformPoint(vertices[corners[i + 1]]);
            var c = renderer.Transform.TransformPoint(vertices[corners[i + 2]]);
            if (Intersects(ray, a, b, c, out var distance))
            {
                hits.Add(new(ray.At(distance), Vector3.Normalize(Vector3.Cross(b - a, c - a)), ray, renderer));
            }
        }
        return SortByDistance(hits, ray.Origin);
    }

    /// <summary>Returns the first renderer of an object or its children, because renderers hold the meshes; null if there is none.</summary>
    private static MeshRenderer? GetMeshFilter(Transform? transform) => transform == null ? null : transform.Owner.GetComponentInChildren<MeshRenderer>();

    private static List<InteractInfo> SortByDistance(List<InteractInfo> hits, Vector3 origin) =>
        [.. hits.OrderBy(hit => Vector3.Distance(hit.interactPoint, origin))];

    /// <summary>Finds how far away a ray hits a triangle, with the Möller–Trumbore algorithm. Returns false if it misses.</summary>
    private static bool Intersects(Ray ray, Vector3 a, Vector3 b, Vector3 c, out float distance)
    {
        distance = 0;
        var toB = b - a;
        var toC = c - a;
        var toOrigin = ray.Origin - a;
        var rayCrossC = Vector3.Cross(ray.Direction, toC);
        var doubleArea = Vector3.Dot(toB, rayCrossC);
        if (MathF.Abs(doubleArea) < _minDoubleArea)
        {
            return false;
        }
        var u = Vector3.Dot(toOrigin, rayCrossC) / doubleArea;
        var originCrossB = Vector3.Cross(toOrigin, toB);
        var v = Vector3.Dot(ray.Direction, originCrossB) / doubleArea;
        distance = Vector3.Dot(toC, originCrossB) / doubleArea;
        return u is >= 0 and <= 1 && v >= 0 && u + v <= 1 && distance >= 0;
    }
}
