namespace Vantor.Game.WorldMap;

/// <summary>The name of a treasure island, with the time left to dig up the treasure and, while the player digs, a countdown.</summary>
public sealed class HUD_3D_Treasure : HUD_3D_Base
{
    private const float _digSeconds = 3;

    private Action? _onFinish;

    /// <summary>Seconds until the player has dug up the treasure; negative while the player isn't digging.</summary>
    private float _curTimer = -1;

    /// <param name="onFinish">Called once when the countdown ends, but not if it is interrupted.</param>
    public void StartCountDown(Action onFinish)
    {
        _onFinish = onFinish;
        _curTimer = _digSeconds;
        ShowCountDown();
    }

    /// <summary>Ends and hides the countdown, without calling the callback.</summary>
    public void Interrupt()
    {
        _onFinish = null;
        _curTimer = -1;
        ShowCountDown();
    }

    /// <summary>Shows or hides the name and the time left, but not the countdown.</summary>
    public override void Show(bool isShow) => Controls.Get("Names").SetActive(isShow);

    public override void RefreshUI(object? param)
    {
        Controls.ShowName(data);
        ShowCountDown();
        RefreshTime();
    }

    protected override void OnSecond(float elapsed) => RefreshTime();

    protected override void Frame()
    {
        if (_curTimer < 0)
        {
            return;
        }
        _curTimer = MathF.Max(_curTimer - Time.Delta, 0);
        ShowCountDown();
        if (_curTimer == 0)
        {
            var finished = _onFinish;
            Interrupt();
            finished?.Invoke();
        }
    }

    private void RefreshTime()
    {
        if (data is TreasureNpcData treasure)
        {
            Controls.ShowTimeLeft("Txt_Time", treasure.disableLeftTime);
        }
    }

    private void ShowCountDown()
    {
        Controls.Get("Countdown").SetActive(_curTimer >= 0);
        Controls.Get<Image>("Ring").FillAmount = _curTimer / _digSeconds;
        Controls.Get<Label>("Txt_Countdown").Text = MathF.Round(_curTimer) + GameStringMgr.GetInstance().GetTime_s();
    }
}
