namespace Game.Foundation;

/// <summary>What the player wants to hear. Saved as its number.</summary>
public enum GameSounds { AllSounds = 0, OnlySFX = 1, OnlyVoices = 2, None = 3 }
