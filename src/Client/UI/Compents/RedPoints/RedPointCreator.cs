using GameUtils;

namespace Vantor.UI.Compents;

/// <summary>Makes red dots. Those that are kept are found by name, so that one screen can clear another's.</summary>
public sealed class RedPointCreator : Singleton<RedPointCreator>
{
    private readonly Dictionary<string, RedPoint> _all = [];

    private RedPointCreator()
    {
    }

    public IReadOnlyDictionary<string, RedPoint> allRedPoints => _all;

    /// <summary>A new dot on a control.</summary>
    /// <param name="anchor">A fraction of the control's rectangle: 1, 1 is its upper right corner.</param>
    /// <param name="isCache">Keeps it to be found by name.</param>
    public RedPoint CreateRedPoint(string name, Transform parent, Vector2 anchor, Vector2 anchoredPos, bool isCache = false)
    {
        var dot = ResourcesManager.Instance.Instantiate(ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.RedPoint_prefab, parent, false)!;
        var place = (RectTransform)dot.Transform;
        place.AnchorMin = place.AnchorMax = anchor;
        place.AnchoredPosition = anchoredPos;
        return CreateRedPoint(name, dot, isCache);
    }

    /// <summary>For a dot that stands in the skin.</summary>
    public RedPoint CreateRedPoint(string name, SceneObject dot, bool isCache = false)
    {
        dot.Name = "RedPoint_" + name;
        var shown = dot.GetOrAddComponent<RedPointUI>();
        var point = CreateRedPoint(name, Show, isCache);
        shown.Init(point);
        return point;

        void Show(RedPoint node)
        {
            if (shown != null) // its screen may have closed
            {
                shown.RefreshUI(node.noticeNum);
            }
        }
    }

    /// <summary>A count without a dot.</summary>
    public RedPoint CreateRedPoint(string name, RedPoint.RedPointChanged? onNumChanged, bool isCache = false)
    {
        var point = new RedPoint(name, onNumChanged, null);
        if (isCache)
        {
            AddRedPoint(point);
        }
        return point;
    }

    public void AddRedPoint(RedPoint point) => _all[point.name] = point;

    /// <summary>A newer one of the same name stays: a screen may open again before the last one is gone.</summary>
    public void RemoveRedPoint(RedPoint? point)
    {
        if (point != null && _all.TryGetValue(point.name, out var kept) && kept == point)
        {
            _all.Remove(point.name);
        }
    }
}
