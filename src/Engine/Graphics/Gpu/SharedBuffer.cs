namespace Vantor.Engine;

/// <summary>A buffer on the graphics card that many objects share. It grows when it is full.</summary>
internal sealed unsafe class SharedBuffer
{
    private readonly int _itemSize;

    /// <summary>The unused parts of the buffer, in ascending order. Both numbers count items.</summary>
    private readonly List<(int First, int Count)> _free = [];

    /// <summary>Size of the buffer, in items.</summary>
    private int _size;

    /// <param name="itemSize">Size of an item in bytes.</param>
    /// <param name="size">Initial size of the buffer, in items.</param>
    public SharedBuffer(int itemSize, int size)
    {
        _itemSize = itemSize;
        uint id;
        Gl.GenBuffers(1, &id);
        Id = id;
        Grow(size);
    }

    public uint Id { get; }

    /// <summary>Copies items into the buffer, and returns the index of the first one.</summary>
    public int Add<T>(T[] items) where T : unmanaged
    {
        var part = _free.FindIndex(free => free.Count >= items.Length);
        if (part < 0)
        {
            Grow(Math.Max(_size * 2, _size + items.Length));
            part = _free.Count - 1;
        }
        var (first, count) = _free[part];
        _free[part] = (first + items.Length, count - items.Length);
        if (count == items.Length)
        {
            _free.RemoveAt(part);
        }
        Gl.BindBuffer(Gl.CopyWriteBuffer, Id);
        fixed (T* start = items)
        {
            Gl.BufferSubData(Gl.CopyWriteBuffer, (nint)first * _itemSize, (nint)items.Length * _itemSize, start);
        }
        return first;
    }

    /// <summary>Marks items as unused, and joins them with unused parts before and after them.</summary>
    public void Remove(int first, int count)
    {
        var next = _free.FindIndex(free => free.First >= first);
        next = next < 0 ? _free.Count : next;
        if (next < _free.Count && _free[next].First == first + count)
        {
            count += _free[next].Count;
            _free.RemoveAt(next);
        }
        if (next > 0 && _free[next - 1] is var before && before.First + before.Count == first)
        {
            _free[next - 1] = (before.First, before.Count + count);
            return;
        }
        _free.Insert(next, (first, count));
    }

    /// <summary>Makes the buffer larger. It keeps its id, which other code has stored.</summary>
    private void Grow(int size)
    {
        uint temporary;
        Gl.GenBuffers(1, &temporary);
        Gl.BindBuffer(Gl.CopyReadBuffer, Id);
        Gl.BindBuffer(Gl.CopyWriteBuffer, temporary);
        Gl.BufferData(Gl.CopyWriteBuffer, (nint)_size * _itemSize, null, Gl.StreamDraw);
        Gl.CopyBufferSubData(Gl.CopyReadBuffer, Gl.CopyWriteBuffer, 0, 0, (nint)_size * _itemSize);
        Gl.BufferData(Gl.CopyReadBuffer, (nint)size * _itemSize, null, Gl.StaticDraw);
        Gl.CopyBufferSubData(Gl.CopyWriteBuffer, Gl.CopyReadBuffer, 0, 0, (nint)_size * _itemSize);
        Gl.DeleteBuffers(1, &temporary);
        Remove(_size, size - _size); // marks the added part as unused
        _size = size;
    }
}
