using System.Numerics;

namespace Glimmerix.Ui.Kit;

// A component that implements one of these gets the events that the event camera finds for its object. That also applies to disabled ones.

public interface IKitPress { void OnPress(bool isPressed); }

/// <summary>Gets the number of pixels that the finger has moved since the last call.</summary>
public interface IKitDrag { void OnDrag(Vector2 delta); }

/// <summary>Called when another object was dragged to this one and released.</summary>
public interface IKitDrop { void OnDrop(SceneObject dropped); }

public interface IKitSelect { void OnSelect(bool isSelected); }
public interface IKitClick { void OnClick(); }

/// <summary>Called when text is typed while the object is selected.</summary>
public interface IKitInput { void OnInput(string text); }
