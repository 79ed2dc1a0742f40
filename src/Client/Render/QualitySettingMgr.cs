using GameUtils;

namespace Vantor.Render;

/// <summary>Applies the quality level that the player has chosen. On the first start, the level depends on the device's memory.</summary>
public sealed class QualitySettingMgr : Singleton<QualitySettingMgr>
{
    private const string _bundle = "qualitysetting.vantor_ab";
    private const string _key = "QualitySetting";
    private const int _idleFrameRate = 30;

    private readonly Dictionary<EQualityLevel, QualitySetting> _settings = [];
    private bool _isLevelSet;

    private QualitySettingMgr()
    {
    }

    /// <summary>The settings in use. Until a level is set, these are default values for medium quality.</summary>
    public QualitySetting current { get; private set; } = new() { Level = EQualityLevel.MEDIUM, maxHomeCount = 20, EngineQualityLevel = EEngineQualityLevel.MEDIUM };

    /// <summary>Whether a battle is on screen. A battle keeps the full frame rate without any input, because players watch closely.</summary>
    private static bool IsBattle =>
        SceneController.CurView is E_ViewStatus.BATTLE_A or E_ViewStatus.Battle_Record or E_ViewStatus.BATTLE_ARENA or E_ViewStatus.BATTLE_PREPARE;

    public override void OnSingletonInit()
    {
        base.OnSingletonInit();
        foreach (var name in (ReadOnlySpan<string>)["Low.asset", "Medium.asset", "High.asset"])
        {
            if (SettingsAsset.Load<QualitySetting>(new AssetInfo(_bundle, name)) is { } setting)
            {
                AddSetting(setting);
            }
        }
        Init();
    }

    /// <summary>Applies the stored level. On the first start, chooses a level by the device's memory.</summary>
    public void Init()
    {
        var stored = UserDataManager.GetInstance().GetGlobleInt(_key, 0);
        if (stored != 0)
        {
            SetQualityLevel(stored);
        }
        else if (_settings.Count > 0)
        {
            SetQualityLevel(EQualityLevel.HIGH);
            foreach (var setting in _settings.Values)
            {
                // Despite its name, AndroidMinMemorySize is the greatest memory for this level.
                if (setting.AndroidMinMemorySize >= Device.MemoryMegabytes && setting.Level < current.Level)
                {
                    SetQualityLevel(setting.Level);
                }
            }
        }
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_ViewStatusExchange, OnSceneViewStatusExchange);
    }

    public EQualityLevel GetQualityLevel() => current.Level;

    public void SetQualityLevel(int level) => SetQualityLevel((EQualityLevel)level);

    public void SetQualityLevel(EQualityLevel level)
    {
        if (!_settings.TryGetValue(level, out var setting))
        {
            Log.Error($"QualityLevel:{level} 不存在,无法设置"); // "There is no such level, so it can't be set."
            return;
        }
        if (_isLevelSet && current.Level == level)
        {
            return;
        }
        current = setting;
        _isLevelSet = true;
        OnSetQualityLevel();
        UserDataManager.GetInstance().SetGlobleInt(_key, (int)level);
    }

    public void AddSetting(QualitySetting setting)
    {
        if (!_settings.TryAdd(setting.Level, setting))
        {
            _settings[setting.Level] = setting;
            Log.Error($"QualityLevel:{setting.Level} 已存在,并覆盖了旧了配置"); // "The level exists already. Its old settings are replaced."
        }
    }

    private bool OnSceneViewStatusExchange(SysMessageTypes kind, int result, object? data)
    {
        OnSetQualityLevel();
        return true;
    }

    /// <summary>Applies the settings in use, some of which depend on the view.</summary>
    private void OnSetQualityLevel()
    {
        SetBloom();
        GraphicsQuality.Level = (int)current.EngineQualityLevel;
        GraphicsQuality.WaterReflects = current.EnableWaterReflection;
        Screen.WorldScale = current.ResolutionScale;
        Loop.Platform.TargetFrameRate = current.TargetFrame;
        Screen.IdleFrameRate = IsBattle ? current.TargetFrame : _idleFrameRate;
        Screen.ShowsBattle = IsBattle;
    }

    private void SetBloom()
    {
        var camera = Camera.Main;
        var bloom = camera == null ? null : camera.GetComponent<Bloom>();
        if (camera == null || bloom == null)
        {
            return;
        }
        bool? isOn = SceneController.CurView switch
        {
            _ when IsBattle => current.EnableBloomInBattleScene,
            E_ViewStatus.WORLD => current.EnableBloomInMainMap,
            _ => null, // there are no settings for the other views
        };
        bloom.Enabled = isOn ?? true;
        camera.AllowHdr = isOn ?? camera.AllowHdr;
    }
}
