namespace Vantor.Engine;

/// <summary>A shader with its values.</summary>
public sealed class Material : ShaderValues
{
    private readonly HashSet<string> _keywords = [];
    private int? _queue;

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    public Material(Material source) : this(source.Shader)
    {
        Name = source.Name;
        CopyFrom(source);
        _queue = source._queue;
        _keywords.UnionWith(source._keywords);
    }

    public Shader Shader { get; set; }

    public Color Color
    {
        get => GetColor("_Color");
        set => SetColor("_Color", value);
    }

    public Texture? MainTexture
    {
        get => GetTexture("_MainTex");
        set => SetTexture("_MainTex", value);
    }

    /// <summary>Lower queues are drawn first. From 2,500 on, things are drawn from back to front.</summary>
    public int RenderQueue
    {
        get => _queue ?? Shader.RenderQueue;
        set => _queue = value;
    }

    /// <summary>A texture's part that is shown: how often it repeats, and where it begins.</summary>
    public void SetTexturePlace(string texture, Vector2 scale, Vector2 offset) =>
        SetVector(texture + "_ST", new Vector4(scale.X, scale.Y, offset.X, offset.Y));

    public void EnableKeyword(string keyword) => _keywords.Add(keyword);

    public void DisableKeyword(string keyword) => _keywords.Remove(keyword);

    public bool IsKeywordEnabled(string keyword) => _keywords.Contains(keyword);

    private protected override bool Fallback(PropertyId id, out Entry entry)
    {
        var known = Shader.Source.TryGetStart(id, out var start);
        entry = new Entry(id, start, null);
        return known;
    }
}
