namespace TessaSort.Desktop;

/// <summary>
/// Where no graphics card gives smooth edges at no cost, they take time. A picture at rest has it, and so has what moves by itself now and
/// then. Everything else that moves is smooth as long as the machine can keep up.
/// </summary>
sealed class Smoothness
{
    const double SecondsToRest = 0.1;
    const double SecondsOfBreath = 1;

    // Sixty frames a second, with time for the game.
    const double MostSeconds = 0.012;

    double _began;
    double _changed;
    bool _isLate;

    /// <summary>The next picture has smooth edges.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Something moves.</summary>
    public void Move(double now)
    {
        if (now - _changed > SecondsToRest)
            _began = now;
        _changed = now;
        IsOn &= !_isLate || now - _began < SecondsOfBreath;
    }

    /// <summary>Nothing moves. Tells whether the picture has come to rest with rough edges, and should be drawn once more.</summary>
    public bool Rest(double now)
    {
        if (IsOn || now - _changed < SecondsToRest)
            return false;
        return IsOn = true;
    }

    /// <summary>Hears how long a smooth picture took.</summary>
    public void Drawn(double seconds) => _isLate = seconds > MostSeconds;
}
