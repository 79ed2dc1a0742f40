namespace Vantor.Engine;

/// <summary>Finds the colliders that are hit by a ray. Inactive objects and disabled colliders are never hit.</summary>
public static class Picking
{
    private static readonly List<Collider> _colliders = [];

    /// <summary>Finds the nearest collider that is hit by a ray. Returns false if there is none.</summary>
    public static bool Raycast(Ray ray, out RaycastHit hit, float maxDistance = float.PositiveInfinity, int layerMask = Layers.All)
    {
        hit = default;
        var isHit = false;
        foreach (var collider in _colliders)
        {
            if ((layerMask & (1 << collider.Owner.Layer)) != 0 && collider.IsHitBy(ray, out var distance, out var normal) &&
                distance <= maxDistance)
            {
                isHit = true;
                maxDistance = distance;
                hit = new RaycastHit(ray.At(distance), normal, distance, collider);
            }
        }
        return isHit;
    }

    /// <summary>Returns all colliders that are hit by a ray, the nearest first.</summary>
    public static RaycastHit[] RaycastAll(Ray ray, float maxDistance = float.PositiveInfinity, int layerMask = Layers.All)
    {
        var hits = new List<RaycastHit>();
        foreach (var collider in _colliders)
        {
            if ((layerMask & (1 << collider.Owner.Layer)) != 0 && collider.IsHitBy(ray, out var distance, out var normal) &&
                distance <= maxDistance)
            {
                hits.Add(new RaycastHit(ray.At(distance), normal, distance, collider));
            }
        }
        return [.. hits.OrderBy(static hit => hit.Distance)];
    }

    /// <summary>Finds all other colliders whose bounds touch a box, and adds them to a list.</summary>
    public static void FindTouching(BoxCollider box, List<Collider> into, int layerMask = Layers.All)
    {
        var toLocal = box.Transform.ToLocal;
        var localBox = Bounds.At(box.Center, Vector3.Abs(box.Size));
        foreach (var collider in _colliders)
        {
            if ((layerMask & (1 << collider.Owner.Layer)) != 0 && collider != box && collider.Bounds.Transformed(toLocal).Overlaps(localBox))
            {
                into.Add(collider);
            }
        }
    }

    internal static void Add(Collider collider) => _colliders.Add(collider);

    internal static void Remove(Collider collider) => _colliders.Remove(collider);

    internal static void Reset() => _colliders.Clear();
}
