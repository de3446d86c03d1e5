using System.Numerics;

namespace Glimmerix.Ui.Kit;

// A component takes what the event camera finds out about its object by implementing one of these. Disabled ones are told too.

public interface IKitPress { void OnPress(bool isPressed); }

/// <summary>Told how many pixels the finger has moved since the last time.</summary>
public interface IKitDrag { void OnDrag(Vector2 delta); }

/// <summary>Something was dragged here and let go.</summary>
public interface IKitDrop { void OnDrop(SceneObject dropped); }

public interface IKitSelect { void OnSelect(bool isSelected); }
public interface IKitClick { void OnClick(); }

/// <summary>Text was typed while the object is selected.</summary>
public interface IKitInput { void OnInput(string text); }
