using R3;

namespace Vantor.Engine;

/// <summary>An element's pointer events as streams.</summary>
public static class PointerStreams
{
    /// <summary>Ends with the element.</summary>
    public static Observable<PointerEvent> Observe(this SceneObject element, PointerRole role) => Observable.Create<PointerEvent>(observer =>
    {
        var trigger = element.TryGetComponent<EventTrigger>(out var known) ? known : element.AddComponent<EventTrigger>();
        trigger.Add(role, observer.OnNext);
        return Disposable.Create(() => trigger.Remove(role, observer.OnNext));
    });
}
