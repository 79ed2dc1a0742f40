namespace Vantor;

/// <summary>Ways about the tree of scene objects.</summary>
public static class TransformExtension
{
    /// <summary>
    /// Goes down a path of names "A/B", each at any depth below the one before. Direct children come first, then each
    /// child's own. If the first A found has no B, there is none.
    /// </summary>
    public static Transform? DeepFindChild(this Transform root, string path)
    {
        var found = path == "" ? null : root;
        foreach (var name in path.Split('/'))
        {
            found = found == null ? null : FindBelow(found, name);
        }
        return found;
    }

    /// <summary>With an empty path, the object's own component.</summary>
    public static T? DeepFindComponent<T>(this Transform root, string path) where T : class
    {
        var place = path == "" ? root : root.DeepFindChild(path);
        return place == null ? null : place.Owner.GetComponent<T>();
    }

    /// <summary>They go at the end of the frame.</summary>
    public static SceneObject DestroyAllChild(this SceneObject parent)
    {
        for (var i = 0; i < parent.Transform.ChildCount; i++)
        {
            EngineObject.Destroy(parent.Transform.Child(i).Owner);
        }
        return parent;
    }

    /// <summary>The same at once, for a place that is filled anew.</summary>
    public static SceneObject DestroyAllChildNow(this SceneObject parent)
    {
        for (var i = parent.Transform.ChildCount - 1; i >= 0; i--)
        {
            EngineObject.DestroyNow(parent.Transform.Child(i).Owner);
        }
        return parent;
    }

    public static T DestroyAllChild<T>(this T parent) where T : Component
    {
        parent.Owner.DestroyAllChild();
        return parent;
    }

    /// <summary>Puts the object where its parent is.</summary>
    public static void Reset(this Transform place)
    {
        place.LocalPosition = Vector3.Zero;
        place.LocalScale = Vector3.One;
        place.LocalRotation = Quaternion.Identity;
    }

    /// <summary>The child numbers that lead from an ancestor down to this object.</summary>
    public static List<int> GetPathRelativeToParent(this Transform place, Transform? ancestor)
    {
        var path = new List<int>();
        for (var at = place; at != null && at != ancestor; at = at.Parent)
        {
            path.Insert(0, at.SiblingIndex);
        }
        return path;
    }

    /// <summary>The other two coordinates stay.</summary>
    public static T LocalPositionX<T>(this T component, float x) where T : Component
    {
        component.Transform.LocalPosition = component.Transform.LocalPosition with { X = x };
        return component;
    }

    private static Transform? FindBelow(Transform place, string name)
    {
        for (var i = 0; i < place.ChildCount; i++)
        {
            if (place.Child(i).Owner.Name == name)
            {
                return place.Child(i);
            }
        }
        Transform? found = null;
        for (var i = 0; i < place.ChildCount && found == null; i++)
        {
            found = FindBelow(place.Child(i), name);
        }
        return found;
    }
}
