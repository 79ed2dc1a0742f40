using Vantor.Data.UI;

namespace Vantor.UI.UIEffect;

/// <summary>An effect that flies from one control to another, along the path in its asset.</summary>
internal sealed class DoTweenPathEffect : IUIEffect
{
    /// <summary>Starts the flight. Returns null if there is no target, or no asset with a path.</summary>
    public SceneObject? Play(int runningId, int objectId, UIEffectInfo step, SceneObject source, SceneObject? target)
    {
        var effectObject = target == null ? null : UIEffectResMgr.GetInstance().GetUIEffect(step.EffectId, source);
        if (effectObject == null)
        {
            return null;
        }
        if (!effectObject.TryGetComponent<EffectPath>(out var path) || path.End == Vector2.Zero)
        {
            EngineObject.Destroy(effectObject);
            return null;
        }
        // The container turns and stretches the path, which was drawn from the origin, so that it ends on the target.
        var container = new SceneObject(effectObject.Name, new Transform(), source.Transform) { Layer = source.Layer };
        var local = source.Transform.InverseTransformPoint(target!.Transform.Position);
        var distance = new Vector2(local.X, local.Y);
        container.Transform.LocalScale = new Vector3(distance.Length() / path.End.Length());
        container.Transform.LocalEulerAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(distance.Y, distance.X) - MathF.Atan2(path.End.Y, path.End.X)));
        effectObject.Transform.SetParent(container.Transform, keepWorld: false);
        effectObject.Transform.LocalPosition = GeneralEffect._EffectPosition; // a little in front of the control
        var reporter = container.AddComponent<DoTweenPathEffectBehaviour>();
        (reporter.EffectIndexId, reporter.SubId) = (runningId, objectId);
        path.Fly(reporter.OnPlayCompleted);
        return container;
    }

    /// <summary>Does nothing, because a flight has only one state.</summary>
    public void Play(SceneObject effectObject, UIEffectInfo step, int status)
    {
    }
}
