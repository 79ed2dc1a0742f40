using GameUtils;

namespace Vantor.UI.Compents;

/// <summary>Creates red dots. Cached dots can be found by name.</summary>
public sealed class RedPointCreator : Singleton<RedPointCreator>
{
    private readonly Dictionary<string, RedPoint> _all = [];

    private RedPointCreator()
    {
    }

    /// <summary>The cached dots, by name.</summary>
    public IReadOnlyDictionary<string, RedPoint> allRedPoints => _all;

    /// <summary>Creates a dot on a control.</summary>
    /// <param name="anchor">A fraction of the control's rectangle: 1, 1 is its upper right corner.</param>
    /// <param name="isCache">Whether the dot can be found by its name.</param>
    public RedPoint CreateRedPoint(string name, Transform parent, Vector2 anchor, Vector2 anchoredPos, bool isCache = false)
    {
        var dot = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.RedPoint_prefab, parent)!;
        var transform = (RectTransform)dot.Transform;
        transform.AnchorMin = transform.AnchorMax = anchor;
        transform.AnchoredPosition = anchoredPos;
        return CreateRedPoint(name, dot, isCache);
    }

    /// <summary>Sets up a dot that is part of the skin.</summary>
    public RedPoint CreateRedPoint(string name, SceneObject dot, bool isCache = false)
    {
        dot.Name = "RedPoint_" + name;
        var dotUI = dot.GetOrAddComponent<RedPointUI>();
        var point = CreateRedPoint(name, Show, isCache);
        dotUI.Init(point);
        return point;

        void Show(RedPoint changed)
        {
            if (dotUI != null) // its screen may have closed
            {
                dotUI.RefreshUI(changed.noticeNum);
            }
        }
    }

    /// <summary>Creates only the data of a dot, and nothing on the screen.</summary>
    public RedPoint CreateRedPoint(string name, RedPoint.RedPointChanged? onNumChanged, bool isCache = false)
    {
        var point = new RedPoint(name, onNumChanged, parent: null);
        if (isCache)
        {
            AddRedPoint(point);
        }
        return point;
    }

    /// <summary>Caches a dot, so that it can be found by its name.</summary>
    public void AddRedPoint(RedPoint point) => _all[point.name] = point;

    /// <summary>Removes a dot from the cache, unless a newer one has its name. A screen can open again before the old one is destroyed.</summary>
    public void RemoveRedPoint(RedPoint? point)
    {
        if (point != null && _all.TryGetValue(point.name, out var kept) && kept == point)
        {
            _all.Remove(point.name);
        }
    }
}
