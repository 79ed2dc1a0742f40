namespace Vantor.Battle.Widgets;

/// <summary>A bar for an entity's health or energy, drawn by the shader PowerBar.</summary>
[ForContent]
public sealed class PowerBarRenderer : Component
{
    /// <summary>Seconds for which a loss stays bright before it begins to shrink.</summary>
    private const float _brightSeconds = 0.5f;
    /// <summary>Seconds that a flare lasts. It becomes brighter until its end.</summary>
    private const float flareDuretion = 0.2f;
    private const float flareMax = 0.8f;
    /// <summary>A loss of more than this share of the bar shrinks twice as fast.</summary>
    private const float _largeLoss = 0.3f;

    private static readonly PropertyId _total = "_TotalPower";
    private static readonly PropertyId _current = "_CurPower";
    private static readonly PropertyId _extra = "_CurExtraPower";
    private static readonly PropertyId _delta = "_DeltaFill";
    private static readonly PropertyId _overThreshold = "_OverThreshold";
    private static readonly PropertyId _flare = "_Flare";

    /// <summary>From this total value on, each line on the bar stands for a larger amount.</summary>
    public int threshold = 12_000;

    /// <summary>Whether a loss stays visible for a moment.</summary>
    public bool m_ShowReduceAnim { get; set; } = true;

    private readonly PropertyBlock _values = new();
    private Renderer? _renderer;

    /// <summary>Where the bright part, which shows the latest loss, ends on the bar: from 0 to 1.</summary>
    private float deltaFill = 1;

    /// <summary>Where the bright part will end after it has shrunk. Computed when <see cref="currentValue"/> changes.</summary>
    private float targetFill;
    /// <summary>Seconds until the bright part begins to shrink.</summary>
    private float _secondsUntilShrinking;

    /// <summary>Speed at which the bright part shrinks, in bar lengths per second.</summary>
    private float reduceSpeed = 1;

    /// <summary>Seconds since the flare began; negative if there is none.</summary>
    private float _sinceFlare = -1;

    /// <summary>Called when the value is 0 and the loss has been shown. Set to null whenever the bar becomes active.</summary>
    public Action? onCurPowerRunOut { get; set; }

    /// <summary>The maximum of <see cref="currentValue"/>.</summary>
    public long totalValue
    {
        get;
        set
        {
            field = value;
            SetValue(_total, value);
            SetValue(_overThreshold, value < threshold ? 0 : 1);
        }
    } = 1;

    public long currentValue
    {
        get;
        set
        {
            var hasEarlierLoss = deltaFill > targetFill;
            field = value;
            SetValue(_current, value);
            ShrinkLoss(hasEarlierLoss);
        }
    }

    /// <summary>The strength of the entity's shield.</summary>
    public long extraValue
    {
        get;
        set => SetValue(_extra, field = value);
    }

    /// <summary>Makes the bar flare up for a moment, because the entity was hit.</summary>
    public void Flare() => _sinceFlare = 0;

    protected override void Created() => _renderer = GetComponent<Renderer>();

    protected override void Activated()
    {
        onCurPowerRunOut = null;
        _sinceFlare = -1;
        SetLossEnd(m_ShowReduceAnim ? 1 : 0);
        SetValue(_flare, 0);
        ShrinkLoss(hasEarlierLoss: false);
    }

    protected override void Frame()
    {
        if (_sinceFlare >= 0)
        {
            _sinceFlare = _sinceFlare < flareDuretion ? _sinceFlare + Time.Delta : -1;
            SetValue(_flare, _sinceFlare < 0 ? 0 : Math.Min(_sinceFlare / flareDuretion, 1) * flareMax);
        }
        if (deltaFill <= targetFill)
        {
            return;
        }
        _secondsUntilShrinking -= Time.Delta;
        if (_secondsUntilShrinking <= 0)
        {
            SetLossEnd(Math.Max(targetFill, deltaFill - (reduceSpeed * Time.Delta)));
            if (deltaFill <= targetFill && currentValue < 1)
            {
                onCurPowerRunOut?.Invoke();
            }
        }
    }

    /// <summary>Makes the bright part shrink to the current value.</summary>
    /// <param name="hasEarlierLoss">Whether an earlier loss is still shown. The delay then doesn't begin again.</param>
    private void ShrinkLoss(bool hasEarlierLoss)
    {
        if (!m_ShowReduceAnim)
        {
            SetLossEnd(0);
            if (currentValue <= 0)
            {
                onCurPowerRunOut?.Invoke();
            }
            return;
        }
        targetFill = Math.Clamp(currentValue / (float)Math.Max(totalValue + extraValue, 1), 0, 1);
        if (targetFill >= deltaFill)
        {
            SetLossEnd(targetFill);
            return;
        }
        reduceSpeed = deltaFill - targetFill > _largeLoss ? 2 : 1;
        _secondsUntilShrinking = hasEarlierLoss ? _secondsUntilShrinking : _brightSeconds;
    }

    private void SetLossEnd(float fill) => SetValue(_delta, deltaFill = fill);

    private void SetValue(PropertyId name, float value)
    {
        _values.SetFloat(name, value);
        if (_renderer != null)
        {
            _renderer.SetPropertyBlock(_values);
        }
    }
}
