namespace Vantor.Render;

/// <summary>
/// Lets a piece of a collected resource fly to the resource's counter. Other effects use this component only to disappear after some seconds, see
/// <see cref="EndSceneObject"/>.
/// </summary>
public sealed partial class SuppliesAnimation : Component
{
    private const int _crystalType = 3;
    private const float _pauseSeconds = 1;

    /// <summary>Distance from the camera at which the piece reaches the counter.</summary>
    private const float _depth = 10;

    /// <summary>Width of a trail for each unit of its distance from the camera, so that it looks equally wide everywhere.</summary>
    private const float _trailWidth = 0.0025f;

    /// <summary>Position of the counter on the screen.</summary>
    public Vector2 UIpos;

    /// <summary>The counter's icon.</summary>
    public Transform? gold;

    /// <summary>The type of resource: 3 for crystals, which shrink faster than gold.</summary>
    public int type;

    /// <summary>0 if the piece flies to the counter, 1 if it only disappears after <see cref="endTime"/> seconds.</summary>
    public int SubType;

    /// <summary>Seconds after which a piece that doesn't fly disappears.</summary>
    public float endTime = 2.2f;

    /// <summary>Seconds since the piece appeared.</summary>
    private float time;

    /// <summary>Whether the piece still has to fly to the counter.</summary>
    private bool anim;

    /// <summary>The trail of the flying piece; null if it has none or doesn't fly yet.</summary>
    private TrailRenderer? _trail;

    /// <summary>Makes the object disappear <see cref="endTime"/> seconds after it appeared, instead of letting it fly to a counter.</summary>
    public void EndSceneObject()
    {
        SubType = 1;
        endTime = 2.2f;
    }

    /// <summary>Removes the piece when it has reached the counter, and enlarges the icon for a moment.</summary>
    public void OnTweenComplete()
    {
        Destroy(Owner);
        if (gold != null)
        {
            gold.LocalScale = new Vector3(1.2f, 1.2f, 1);
            gold.TweenScale(new Vector3(1.2f, 1.2f, 1), 0.1f).OnComplete(OnTweenComplete1); // only a delay, because the icon already has this size
        }
    }

    /// <summary>Gives the icon its usual size again.</summary>
    public void OnTweenComplete1()
    {
        if (gold != null)
        {
            gold.LocalScale = Vector3.One;
        }
    }

    protected override void Started() => anim = true;

    protected override void Frame()
    {
        time += Time.Delta;
        if (SubType == 1)
        {
            if (time >= endTime)
            {
                Destroy(Owner);
            }
            return;
        }
        if (anim && time > _pauseSeconds)
        {
            anim = false;
            Fly(type == _crystalType ? 0.03f : 0.3f, Random.Shared.Next(3, 8) / 10f);
        }
        if (_trail != null && Camera.Main is var camera && camera != null)
        {
            _trail.StartWidth = _trailWidth * Vector3.Distance(camera.Transform.Position, Transform.Position);
        }
    }

    private void Fly(float shrinkSeconds, float flySeconds)
    {
        var camera = Camera.Main;
        var target = camera == null ? Transform.Position : camera.ScreenToWorldPoint(new Vector3(UIpos, _depth));
        Transform.TweenScale(0.01f, shrinkSeconds);
        Transform.TweenPosition(target, flySeconds).SetEase(Ease.OutCirc).OnComplete(OnTweenComplete);
        _trail = Owner.GetComponentInChildren<TrailRenderer>();
        if (_trail != null)
        {
            _trail.IsEmitting = true;
        }
    }
}
