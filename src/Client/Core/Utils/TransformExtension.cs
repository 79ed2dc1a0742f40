namespace Vantor;

/// <summary>Extension methods for the tree of scene objects.</summary>
public static class TransformExtension
{
    /// <summary>
    /// Finds an object by a path such as "A/B": A at any depth below <paramref name="root"/>, and B at any depth below A. Direct children take
    /// precedence. Returns null if the first A contains no B, even if another A does.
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

    /// <summary>Returns the component of the object at a path; see <see cref="DeepFindChild"/>. An empty path is the object itself.</summary>
    public static T? DeepFindComponent<T>(this Transform root, string path) where T : class
    {
        var target = path == "" ? root : root.DeepFindChild(path);
        return target == null ? null : target.Owner.GetComponent<T>();
    }

    /// <summary>Destroys all children at the end of the frame.</summary>
    public static SceneObject DestroyAllChild(this SceneObject parent)
    {
        for (var i = 0; i < parent.Transform.ChildCount; i++)
        {
            EngineObject.Destroy(parent.Transform.Child(i).Owner);
        }
        return parent;
    }

    /// <summary>Destroys all children immediately, so that the object can get new ones.</summary>
    public static SceneObject DestroyAllChildNow(this SceneObject parent)
    {
        for (var i = parent.Transform.ChildCount - 1; i >= 0; i--)
        {
            EngineObject.DestroyNow(parent.Transform.Child(i).Owner);
        }
        return parent;
    }

    /// <summary>Destroys all children of the component's object at the end of the frame.</summary>
    public static T DestroyAllChild<T>(this T parent) where T : Component
    {
        parent.Owner.DestroyAllChild();
        return parent;
    }

    /// <summary>Resets the local position, rotation and scale, so that the object is placed exactly like its parent.</summary>
    public static void Reset(this Transform transform)
    {
        transform.LocalPosition = Vector3.Zero;
        transform.LocalScale = Vector3.One;
        transform.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Returns the child indices that lead from an ancestor down to this object; from the top of the scene if the ancestor is null.</summary>
    public static List<int> GetPathRelativeToParent(this Transform transform, Transform? ancestor)
    {
        var path = new List<int>();
        for (var current = transform; current != null && current != ancestor; current = current.Parent)
        {
            path.Insert(0, current.SiblingIndex);
        }
        return path;
    }

    /// <summary>Sets the local X coordinate. Y and Z stay the same.</summary>
    public static T LocalPositionX<T>(this T component, float x) where T : Component
    {
        component.Transform.LocalPosition = component.Transform.LocalPosition with { X = x };
        return component;
    }

    private static Transform? FindBelow(Transform parent, string name)
    {
        for (var i = 0; i < parent.ChildCount; i++)
        {
            if (parent.Child(i).Owner.Name == name)
            {
                return parent.Child(i);
            }
        }
        Transform? found = null;
        for (var i = 0; i < parent.ChildCount && found == null; i++)
        {
            found = FindBelow(parent.Child(i), name);
        }
        return found;
    }
}
