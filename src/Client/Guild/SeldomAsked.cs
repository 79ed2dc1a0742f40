namespace Vantor.UI.Guild;

/// <summary>A question to the server that every little change raises: it goes out at once, and again after some seconds at the earliest.</summary>
public sealed class SeldomAsked : Component
{
    private const double _interval = 5;

    private Action _ask = static () => { };
    private double _next;
    private bool _isWanted;

    public void Init(Action ask) => _ask = ask;

    public void Ask() => _isWanted = true;

    protected override void Frame()
    {
        if (_isWanted && Time.Now >= _next)
        {
            _isWanted = false;
            _next = Time.Now + _interval;
            _ask();
        }
    }
}
