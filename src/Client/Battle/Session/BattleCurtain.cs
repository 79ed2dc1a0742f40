using Vantor.Controller.Sound;

namespace Vantor.Battle;

/// <summary>
/// Hides the field while a battle loads: behind clouds, or as whoever has asked for the battle wants. It loads once its data is there
/// and the field can't be seen.
/// </summary>
internal sealed class BattleCurtain(Action load)
{
    private const int _cloudSound = 331;

    private Action? _preLoad;
    private Action<BattleMessageEnum.InitialOver>? _afterLoad;

    private bool _hasData;

    /// <summary>The field can still be seen.</summary>
    public bool IsClosing { get; private set; }

    /// <param name="afterLoad">Called instead of opening the clouds.</param>
    /// <param name="preLoad">Called instead of closing them.</param>
    public void Prepare(Action<BattleMessageEnum.InitialOver>? afterLoad, Action? preLoad)
    {
        _afterLoad = afterLoad;
        _preLoad = preLoad;
        IsClosing = false;
    }

    public void Close()
    {
        if (_preLoad != null)
        {
            _preLoad();
            return;
        }
        SoundController.singleton.PlaySound(_cloudSound, null);
        IsClosing = true;
        CloudPlayer.GetInstance().SearchCloudIn();
        CloudPlayer.GetInstance().CloudOverEvent += OnClosed;
    }

    public void OnData()
    {
        _hasData = true;
        LoadIfHidden();
    }

    public void Open(BattleMessageEnum.InitialOver result)
    {
        if (_afterLoad != null)
        {
            _afterLoad(result);
        }
        else
        {
            CloudPlayer.GetInstance().SearchCloudOut();
        }
    }

    /// <summary>The next battle is hidden as usual.</summary>
    public void Reset()
    {
        Prepare(null, null);
        _hasData = false;
        CloudPlayer.GetInstance().CloudOverEvent -= OnClosed;
    }

    private void OnClosed()
    {
        IsClosing = false;
        LoadIfHidden();
    }

    private void LoadIfHidden()
    {
        if (_hasData && !IsClosing)
        {
            _hasData = false;
            load();
        }
    }
}
