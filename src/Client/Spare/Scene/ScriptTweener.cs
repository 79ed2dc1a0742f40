namespace Vantor.Render;

/// <summary>Starts movements under a name. A new movement ends the previous one with the same name.</summary>
public sealed class ScriptTweener : Sys_Singleton<ScriptTweener>
{
    /// <summary>The last movement of each name.</summary>
    private readonly Dictionary<string, Tween> tweemerDic = [];

    public void StartTweenerPostion(SceneObject animGo, string dicName, Vector3 postion, float time, Action? tweenCallback) =>
        StartTween(dicName, () => animGo.Transform.TweenPosition(postion, time), tweenCallback);

    /// <summary>Moves an object at a constant speed. With the other methods, the object slows down at the end.</summary>
    public void StartTweenerPostion(SceneObject animGo, string dicName, Vector3 postion, float time) =>
        StartTween(dicName, () => animGo.Transform.TweenPosition(postion, time).SetEase(Ease.Linear), null);

    public void StartTweenerlocalPostion(SceneObject animGo, string dicName, Vector3 postion, float time, Action? tweenCallback) =>
        StartTween(dicName, () => animGo.Transform.TweenLocalPosition(postion, time), tweenCallback);

    public void StartTweenerlocalRotation(SceneObject animGo, string dicName, Vector3 rotation, float time, Action? tweenCallback) =>
        StartTween(dicName, () => animGo.Transform.TweenLocalRotation(rotation, time), tweenCallback);

    /// <summary>Moves an object to a local position, and then forgets the movement's name.</summary>
    public void StartTweenerPostionUI(SceneObject animGo, string dicName, Vector3 postion, float time) =>
        StartTween(dicName, () => animGo.Transform.TweenLocalPosition(postion, time), () => tweemerDic.Remove(dicName));

    /// <summary>Ends the movement with this name. The object stays where it is.</summary>
    public void EndTweener(string dicName) => ReadTweemerDic(dicName)?.Kill();

    /// <summary>Whether there is a movement with this name, which may have ended.</summary>
    public bool ContainTweemerDic(string name) => tweemerDic.ContainsKey(name);

    /// <summary>Returns the last movement with this name, which may have ended; null for none.</summary>
    public Tween? ReadTweemerDic(string name) => tweemerDic.GetValueOrDefault(name);

    private void StartTween(string name, Func<Tween> start, Action? onComplete)
    {
        EndTweener(name);
        var tween = start();
        tweemerDic[name] = tween;
        if (onComplete != null)
        {
            tween.OnComplete(onComplete);
        }
    }
}
